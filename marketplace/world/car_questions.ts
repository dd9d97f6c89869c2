import type { Text } from "../http/language.ts";
import type { Option } from "./attributes.ts";
import type { Question } from "./questions.ts";
import { option, same, text, yesOrNo } from "./wording.ts";

const beginnings = "Al Be Cor Da El Fa Gal Hel Is Jo Ka Lu Mo Ne Or Pa Qua Ri So Ta".split(" ");
const endings = "bro dia fen gor lix mar nax ora pel ris sta ton va wen zet".split(" ");

/** There are three hundred brands, as on a market for cars. */
const brands = beginnings.flatMap((beginning) => endings.map((end) => same(beginning + end)));

const modelsOf = (brand: string): Option[] => {
  const found = brands.find(({ value }) => value === brand);
  return found
    ? ["City", "Family", "Cross", "Sport"].map((model) => same(`${found.label.en} ${model}`))
    : [];
};

const choice = (key: string, label: Text, options: Option[]): Question => ({
  key,
  label,
  kind: "single",
  options,
});
const amount = (key: string, label: Text, most: number): Question => ({
  key,
  label,
  kind: "number",
  options: [],
  range: [0, most],
});

/** What a car has or hasn't. */
const equipment = [
  text("Service book", "Βιβλίο σέρβις", "Сервизна книжка"),
  text("Accident-free", "Ατρακάριστο", "Без катастрофи"),
  text("Warranty", "Εγγύηση", "Гаранция"),
  text("Metallic paint", "Μεταλλικό χρώμα", "Металик"),
  text("Sunroof", "Ηλιοροφή", "Шибедах"),
  text("Navigation", "Πλοήγηση", "Навигация"),
  text("Bluetooth", "Bluetooth", "Bluetooth"),
  text("Reversing camera", "Κάμερα οπισθοπορείας", "Камера за заден ход"),
  text("LED lights", "Φώτα LED", "LED светлини"),
  text("Fog lights", "Προβολείς ομίχλης", "Фарове за мъгла"),
  text("Alloy wheels", "Ζάντες αλουμινίου", "Алуминиеви джанти"),
  text("Electric windows", "Ηλεκτρικά παράθυρα", "Електрически стъкла"),
  text("Central locking", "Κεντρικό κλείδωμα", "Централно заключване"),
  text("Alarm", "Συναγερμός", "Аларма"),
  text("Start-stop system", "Σύστημα start-stop", "Система старт-стоп"),
  text("Child seat fixings", "Υποδοχές παιδικού καθίσματος", "Захвати за детско столче"),
  text("Heated mirrors", "Θερμαινόμενοι καθρέφτες", "Подгрев на огледалата"),
  text("Rain sensor", "Αισθητήρας βροχής", "Сензор за дъжд"),
  text("Trip computer", "Υπολογιστής ταξιδιού", "Бордови компютър"),
  text("Winter tyres", "Χειμερινά λάστιχα", "Зимни гуми"),
  text("Spare wheel", "Ρεζέρβα", "Резервна гума"),
];

/** With what is asked of every vehicle there are forty: the longest sell form. */
export const carQuestions: Question[] = [
  {
    key: "car_brand",
    label: text("Brand", "Μάρκα", "Марка"),
    kind: "single",
    options: brands,
    isRequired: true,
  },
  {
    key: "car_model",
    label: text("Model", "Μοντέλο", "Модел"),
    kind: "single",
    options: [],
    after: { key: "car_brand", optionsFor: modelsOf },
    isRequired: true,
  },
  {
    key: "mileage",
    label: text("Mileage", "Χιλιόμετρα", "Пробег"),
    kind: "number",
    options: [],
    range: [0, 2_000_000],
    units: {
      key: "mileage_unit",
      options: [option("km", "km", "χλμ.", "км"), option("mi", "miles", "μίλια", "мили")],
    },
  },
  choice("gearbox", text("Gearbox", "Κιβώτιο ταχυτήτων", "Скоростна кутия"), [
    option("manual", "Manual", "Χειροκίνητο", "Ръчна"),
    option("automatic", "Automatic", "Αυτόματο", "Автоматична"),
  ]),
  choice("drive", text("Drive", "Κίνηση", "Задвижване"), [
    option("front", "Front wheels", "Μπροστινή", "Предно"),
    option("rear", "Rear wheels", "Πίσω", "Задно"),
    option("all", "All wheels", "Τετρακίνηση", "4x4"),
  ]),
  choice("body", text("Body", "Αμάξωμα", "Купе"), [
    option("hatchback", "Hatchback", "Χάτσμπακ", "Хечбек"),
    option("saloon", "Saloon", "Σεντάν", "Седан"),
    option("estate", "Estate", "Στέισον βάγκον", "Комби"),
    option("convertible", "Convertible", "Κάμπριο", "Кабрио"),
  ]),
  choice("seat_covers", text("Seat covers", "Ταπετσαρία", "Тапицерия"), [
    option("fabric", "Fabric", "Ύφασμα", "Плат"),
    option("leather", "Leather", "Δέρμα", "Кожа"),
  ]),
  choice(
    "emissions",
    text("Emission standard", "Κατηγορία ρύπων", "Екологична категория"),
    ["Euro 3", "Euro 4", "Euro 5", "Euro 6"].map(same),
  ),
  choice("doors", text("Doors", "Πόρτες", "Врати"), ["2", "3", "4", "5"].map(same)),
  choice("seats", text("Seats", "Θέσεις", "Места"), ["2", "4", "5", "7", "9"].map(same)),
  amount("engine_size", text("Engine in cc", "Κυβικά", "Кубатура в куб. см"), 9_000),
  amount("power", text("Horsepower", "Ίπποι", "Конски сили"), 2_000),
  amount("owners", text("Owners before", "Προηγούμενοι ιδιοκτήτες", "Предишни собственици"), 50),
  amount("reach", text("Range in km", "Αυτονομία σε χλμ.", "Пробег с едно зареждане в км"), 3_000),
  ...equipment.map((label) => choice(same(label.en).value, label, yesOrNo)),
];
