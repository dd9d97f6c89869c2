import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { CategorySectionTitle } from "../category_section_title";
import { EditIconButton } from "../controls/edit_icon_button";
import { IconButton } from "../controls/icon_button";
import { ExpandableText } from "../expandable_text/expandable_text";
import { Sample } from "../gallery/sample";
import { ZHtml } from "../html/z_html";
import { icons } from "../icons";
import { zarnelColorsPalette as colors, grey, primary } from "../tokens/colors";
import { ZAppBar } from "../z_app_bar";
import { ZText } from "../z_text";
import { Bubble } from "./bubble";
import { CardSection } from "./card_section";
import { CourierCard } from "./courier_card";
import { ZCard } from "./z_card";
import { ZarnelCard } from "./zarnel_card";

const words =
  "Ποδήλατο πόλης σε άριστη κατάσταση, ελάχιστα χρησιμοποιημένο, με καινούργια λάστιχα και φώτα. ";

export function CardsGallery() {
  const [link, setLink] = useState("none");
  return (
    <>
      <Sample name="ZarnelCard">
        <ZarnelCard.info text="A hint that stands in its own box." />
        <ZarnelCard.info>
          <ZHtml html='With <b>markup</b> and a <a href="https://zarnel.example">link</a>' />
        </ZarnelCard.info>
        <ZarnelCard.warning
          text={
            <ZText>
              A warning with <ZText style={styles.bold}>bold words</ZText> in it.
            </ZText>
          }
        />
        <ZarnelCard.error text="Something went wrong here." />
      </Sample>
      <Sample name="ZCard and CardSection">
        <ZCard style={styles.padded}>
          <ZText>A card</ZText>
        </ZCard>
        <CardSection
          title="Στοιχεία επικοινωνίας και παράδοσης"
          headerAction={<EditIconButton label="Edit" onTap={() => setLink("edit")} />}
        >
          <ZText style={styles.padded}>Content of the section</ZText>
        </CardSection>
      </Sample>
      <Sample name="ZAppBar">
        <ZAppBar
          title="Title"
          actions={
            <IconButton icon={icons.share} label="Share" color={colors.white} onPress={() => {}} />
          }
        />
        <ZAppBar
          title="Πολύ μεγάλος τίτλος σελίδας που δεν χωράει"
          actions={
            <>
              <IconButton icon={icons.heart} label="Like" color={colors.white} onPress={() => {}} />
              <IconButton
                icon={icons.alert}
                label="Report"
                color={colors.white}
                onPress={() => {}}
              />
            </>
          }
        />
        <ZAppBar
          title={<ZText type="titleMedium">Light, at the start</ZText>}
          backgroundColor={colors.white}
          backIconColor={grey[800]}
          statusBarIcons="dark"
          isTitleCentred={false}
        />
      </Sample>
      <Sample name="ZHtml">
        <ZHtml
          html='<p>Hello <b>Maria &lt;3</b>,</p><ul><li>one <i>entry</i></li><li>a second entry that is long enough to need more than a single line</li></ul>Read the <a href="https://zarnel.example/terms">terms</a>.'
          onLinkTap={setLink}
        />
        <ZText>{`Last link: ${link}`}</ZText>
      </Sample>
      <Sample name="ExpandableText">
        <ExpandableText text={words} />
        <ExpandableText text={words.repeat(5)} />
      </Sample>
      <Sample name="Bubble">
        <View style={styles.row}>
          {[1, 7, 12, 1000].map((count) => (
            <View key={count} style={styles.row}>
              <Bubble count={count} fontSize={11} isCircle={false} backgroundColor={colors.error} />
              <Bubble count={count} fontSize={11} isCircle backgroundColor={primary.main} />
            </View>
          ))}
        </View>
      </Sample>
      <Sample name="CourierCard">
        <CourierCard slug="box-now-cy" name="BOX NOW" />
        <CourierCard slug="speedy" name="Speedy" />
        <CourierCard name="Без лого" />
      </Sample>
      <Sample name="CategorySectionTitle">
        <CategorySectionTitle title="Popular" />
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({
  bold: { fontWeight: "700" },
  padded: { padding: 12 },
  row: { flexDirection: "row", gap: 8, alignItems: "center" },
});
