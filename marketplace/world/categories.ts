import type { Text } from "../http/language.ts";

export interface Category {
  id: string;
  name: Text;
  icon: string;
  parent: Category | undefined;
  children: Category[];
  /** From the top-level category down to this one. */
  lineage: Category[];
  /** Whether things of this category can be sent by courier. */
  canShip: boolean;
}

interface Branch {
  id: string;
  icon: string;
  name: Text;
  children: Branch[];
  canShip: boolean | undefined;
}

const branch = (
  id: number,
  icon: string,
  en: string,
  el: string,
  bg: string,
  children: Branch[] = [],
): Branch => ({
  id: String(id),
  icon,
  name: { en, el, bg },
  children,
  canShip: undefined,
});

/** Such things are too large, or there is nothing to send at all. */
const onSite = (category: Branch): Branch => ({ ...category, canShip: false });

// biome-ignore format: a table, a line each
const tree: Branch[] = [
  onSite(
    branch(100, "car", "Vehicles", "Οχήματα", "Превозни средства", [
      branch(110, "car", "Cars", "Αυτοκίνητα", "Автомобили"),
      branch(120, "motorbike", "Motorcycles", "Μοτοσυκλέτες", "Мотоциклети"),
      branch(130, "scooter", "Scooters", "Σκούτερ", "Скутери"),
      branch(140, "caravan", "Campers and caravans", "Τροχόσπιτα", "Кемпери и каравани"),
      branch(150, "speedboat", "Boats", "Σκάφη", "Лодки"),
    ]),
  ),
  branch(200, "steering-wheel", "Vehicle parts", "Ανταλλακτικά", "Авточасти", [
    branch(210, "wheel", "Wheels and tyres", "Ζάντες και ελαστικά", "Джанти и гуми"),
    branch(220, "helmet", "Rider equipment", "Εξοπλισμός αναβάτη", "Екипировка за мотористи"),
    branch(230, "radio", "Car audio", "Ήχος αυτοκινήτου", "Автоаудио"),
  ]),
  branch(300, "device-mobile", "Electronics", "Ηλεκτρονικά", "Електроника", [
    branch(310, "device-mobile", "Phones", "Κινητά τηλέφωνα", "Телефони", [
      branch(311, "device-mobile", "Smartphones", "Smartphones", "Смартфони"),
      branch(312, "device-watch", "Smartwatches", "Smartwatches", "Смарт часовници"),
      branch(313, "headphones", "Accessories", "Αξεσουάρ", "Аксесоари"),
    ]),
    branch(320, "device-laptop", "Computers", "Υπολογιστές", "Компютри", [
      branch(321, "device-laptop", "Laptops", "Laptops", "Лаптопи"),
      branch(322, "device-desktop", "Desktops", "Σταθεροί υπολογιστές", "Настолни компютри"),
      branch(323, "printer", "Printers and parts", "Εκτυπωτές και περιφερειακά", "Принтери и части"),
    ]),
    branch(330, "camera", "Cameras", "Φωτογραφικές μηχανές", "Фотоапарати"),
    branch(340, "device-tv", "TV and audio", "Εικόνα και ήχος", "Телевизори и аудио"),
    branch(350, "device-gamepad-2", "Consoles and games", "Κονσόλες και παιχνίδια", "Конзоли и игри"),
  ]),
  branch(400, "armchair", "Home and garden", "Σπίτι και κήπος", "Дом и градина", [
    onSite(branch(410, "armchair", "Furniture", "Έπιπλα", "Мебели", [
      branch(411, "sofa", "Sofas and armchairs", "Καναπέδες και πολυθρόνες", "Дивани и кресла"),
      branch(412, "bed", "Beds and mattresses", "Κρεβάτια και στρώματα", "Легла и матраци"),
      branch(413, "desk", "Tables and desks", "Τραπέζια και γραφεία", "Маси и бюра"),
    ])),
    branch(420, "lamp", "Decoration", "Διακόσμηση", "Декорация"),
    branch(430, "tools-kitchen-2", "Kitchen", "Κουζίνα", "Кухня"),
    onSite(branch(440, "bath", "Appliances and bathroom", "Συσκευές και μπάνιο", "Уреди и баня")),
    branch(450, "hammer", "Tools", "Εργαλεία", "Инструменти"),
    branch(460, "plant-2", "Garden", "Κήπος", "Градина"),
  ]),
  branch(500, "hanger", "Fashion", "Μόδα", "Мода", [
    branch(510, "shirt", "Women's clothes", "Γυναικεία ρούχα", "Дамски дрехи", [
      branch(511, "hanger", "Dresses", "Φορέματα", "Рокли"),
      branch(512, "jacket", "Coats and jackets", "Παλτό και μπουφάν", "Палта и якета"),
      branch(513, "shirt-sport", "Tops", "Μπλούζες", "Блузи"),
      branch(514, "sunglasses", "Hats and accessories", "Καπέλα και αξεσουάρ", "Шапки и аксесоари"),
    ]),
    branch(520, "shirt", "Men's clothes", "Ανδρικά ρούχα", "Мъжки дрехи"),
    branch(530, "shoe", "Shoes", "Παπούτσια", "Обувки"),
    branch(540, "backpack", "Bags", "Τσάντες", "Чанти"),
    branch(550, "diamond", "Jewellery and watches", "Κοσμήματα και ρολόγια", "Бижута и часовници"),
  ]),
  branch(600, "baby-carriage", "Kids", "Παιδικά", "За деца", [
    branch(610, "baby-carriage", "Prams and seats", "Καρότσια και καθίσματα", "Колички и столчета"),
    branch(620, "lego", "Toys", "Παιχνίδια", "Играчки"),
    branch(630, "baby-bottle", "Baby care", "Βρεφικά είδη", "Грижа за бебето"),
  ]),
  branch(700, "ball-football", "Sport and leisure", "Σπορ και ελεύθερος χρόνος", "Спорт и свободно време", [
    branch(710, "bike", "Bicycles", "Ποδήλατα", "Велосипеди"),
    branch(720, "barbell", "Fitness", "Γυμναστική", "Фитнес"),
    branch(730, "tent", "Camping", "Κάμπινγκ", "Къмпинг"),
    branch(740, "ski-jumping", "Winter and water sports", "Χειμερινά και θαλάσσια σπορ", "Зимни и водни спортове"),
  ]),
  branch(800, "palette", "Hobbies", "Χόμπι", "Хоби", [
    branch(810, "music", "Musical instruments", "Μουσικά όργανα", "Музикални инструменти"),
    branch(820, "book", "Books and comics", "Βιβλία και κόμικς", "Книги и комикси"),
    branch(830, "disc", "Records and films", "Δίσκοι και ταινίες", "Плочи и филми"),
    branch(840, "coin", "Collectibles", "Συλλεκτικά", "Колекционерски предмети"),
  ]),
  onSite(
    branch(900, "home", "Property", "Ακίνητα", "Имоти", [
      branch(910, "building", "Flats to rent", "Ενοικιάσεις διαμερισμάτων", "Апартаменти под наем"),
      branch(920, "home", "Houses for sale", "Πωλήσεις κατοικιών", "Къщи за продан"),
      branch(930, "map-2", "Land", "Οικόπεδα", "Парцели"),
    ]),
  ),
  onSite(
    branch(1000, "briefcase", "Jobs and services", "Εργασία και υπηρεσίες", "Работа и услуги", [
      branch(1010, "briefcase", "Jobs", "Θέσεις εργασίας", "Обяви за работа"),
      branch(1020, "school", "Lessons", "Μαθήματα", "Уроци"),
      branch(1030, "truck", "Removals", "Μεταφορές", "Транспорт и преместване"),
    ]),
  ),
  onSite(
    branch(1100, "paw", "Pets", "Κατοικίδια", "Домашни любимци", [
      branch(1110, "dog", "Dogs", "Σκύλοι", "Кучета"),
      branch(1120, "cat", "Cats", "Γάτες", "Котки"),
      branch(1130, "bone", "Pet supplies", "Είδη κατοικιδίων", "Стоки за любимци"),
    ]),
  ),
];

function grow({ children, ...branch }: Branch, parent: Category | undefined): Category {
  const category: Category = {
    ...branch,
    canShip: branch.canShip ?? parent?.canShip ?? true,
    parent,
    children: [],
    lineage: [],
  };
  category.lineage = [...(parent?.lineage ?? []), category];
  category.children = children.map((child) => grow(child, category));
  return category;
}

export const rootCategories = tree.map((root) => grow(root, undefined));

function withDescendants(category: Category): Category[] {
  return [category, ...category.children.flatMap(withDescendants)];
}

export const allCategories = rootCategories.flatMap(withDescendants);

export const categoryIcons = new Set(allCategories.map((category) => category.icon));

const byId = new Map(allCategories.map((category) => [category.id, category]));

/** Under this name the app knows a category that it advertises. */
const advertised: Record<string, string> = { ov7xxl: "500" };

export const findCategory = (id: string | undefined) =>
  id ? byId.get(advertised[id] ?? id) : undefined;
