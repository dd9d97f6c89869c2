import { useState } from "react";
import { StyleSheet } from "react-native";
import { PlaceLocationPicker } from "@/app/pickup_points/place_location_picker";
import { LocationPicker } from "@/app/places/location_picker";
import { Maps } from "@/app/places/maps";
import { LocationPickerFilter } from "@/app/search/filters_drawer/location_picker_filter";
import { Coordinates, Place } from "@/core/data/models/place";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";
import { Form, useForm } from "@/packages/zarnel_ui/inputs/form";
import { ZText } from "@/packages/zarnel_ui/z_text";

const patras = new Place({
  id: "patras",
  regionAddress: "Πάτρα",
  coords: new Coordinates({ lat: 38.2466, lng: 21.7346 }),
});

export function PlacesGallery() {
  const [place, setPlace] = useState<Place>();
  const form = useForm();
  return (
    <>
      <ZText
        aria-live="polite"
        style={styles.chosen}
      >{`Chosen: ${place?.regionAddress ?? ""}`}</ZText>
      <Sample name="LocationPicker">
        <Form form={form}>
          <LocationPicker
            value={place?.regionAddress}
            onChanged={setPlace}
            isRequired
            hasLabel
            isRestrictedToSite
          />
          <PrimaryButton.filled label="Check the form" onPress={() => form.validate()} />
        </Form>
      </Sample>
      <Sample name="LocationPickerFilter">
        <LocationPickerFilter label="Place" value={place?.regionAddress} onChanged={setPlace} />
      </Sample>
      <Sample name="PlaceLocationPicker">
        <PlaceLocationPicker onChanged={setPlace} />
        <PlaceLocationPicker initialPlace={patras} onChanged={() => {}} />
      </Sample>
      <Sample name="Maps">
        <Maps position={{ latitude: 38.2466, longitude: 21.7346 }} title="Courier office Patras" />
        <Maps
          position={{ latitude: 40.6401, longitude: 22.9444 }}
          title="Κατάστημα ταχυμεταφορών Θεσσαλονίκης, Λεωφόρος Νίκης και Αγίας Σοφίας γωνία, ισόγειο"
        />
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({
  chosen: { marginBottom: 12 },
});
