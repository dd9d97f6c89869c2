import { reportError } from "@/packages/bloc/observer";
import { list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { path } from "@/packages/zarnel_api/path";
import type { RemoteResponse } from "@/packages/zarnel_api/remote_response";
import { Asset } from "../media/asset";
import { TokenImageDTO } from "../media/token_image_dto";
import { DynamicAttributeOption } from "../models/dynamic_attribute";
import { ProductCategoryAttributes } from "../models/product_category_attributes";
import { ProductSubmitResponse } from "../models/product_submit_response";
import { SellProduct } from "../models/sell_product";
import type { ApiParts } from "./api_parts";
import { done, member, recordsAt, whole } from "./read";

class Photo extends record({ m: text(), token: text() }) {}

const submitted = (response: RemoteResponse) => {
  done(response);
  return whole(ProductSubmitResponse)(response);
};

export const sellingApi = ({ client, mediaHandler }: ApiParts) => {
  /** A photo that can't be had now is shown from where the server has it. */
  const fetchPhoto = async ({ m, token }: Photo) => {
    try {
      return await mediaHandler.download(m, token);
    } catch (error) {
      reportError(error);
      return TokenImageDTO.fromNetwork(new Asset({ path: m }), token, m);
    }
  };

  return {
    /** Gives the sell form of a category. */
    getProductCategoryAttributes: (categoryId: string) =>
      client
        .get("/items/create", { query: { category: categoryId }, handleErrorsGlobally: true })
        .then(whole(ProductCategoryAttributes)),

    /** Gives the options that an attribute has by the values of others, from the address of its data source. */
    getDynamicAttributeDependantOptions: (
      values: Readonly<Record<string, string>>,
      url: string,
    ) => {
      const address = Object.entries(values).reduce(
        (filled, [name, value]) => filled.replaceAll(`%7B${name}%7D`, encodeURIComponent(value)),
        url,
      );
      return client
        .get(address, { handleErrorsGlobally: true })
        .then(recordsAt("options", DynamicAttributeOption));
    },

    submitAd: async (product: SellProduct) =>
      client.post("/items", { body: product.toMap() }).then(submitted),

    updateAd: async (product: SellProduct) =>
      client.put(path`/items/${product.id}`, { body: product.toMap() }).then(submitted),

    getEditableProduct: async (itemId: string) => {
      const response = await client.get(path`/items/${itemId}/edit`);
      const product = whole(SellProduct)(response);
      const photos = member("data.images", list(of(() => Photo)))(response);
      const images: TokenImageDTO[] = [];
      for (const photo of photos) images.push(await fetchPhoto(photo));
      return product.copyWith({ images });
    },
  };
};
