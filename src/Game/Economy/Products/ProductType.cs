using Newtonsoft.Json;

namespace Mirevale.Economy.Products;

[JsonConverter(typeof(SafeEnumConverter<ProductType>), Undefined)]
public enum ProductType
{
    Undefined = -1,
    None = 0,
    Weapon = 1,
    Gadget = 2,
    Skin = 3,
    Stunt = 4,
    Prop = 5,
    GameModification = 6,
    Lootbox = 7,
    Vehicle = 8,
    Variant = 9,
}
