namespace Mirevale.Stick.Skins;

public enum BodyPartType
{
    Undefined = -1,
    None = 0,
    Legs = 1,
    Torso = 2,
    Arms = 3,
    Head = 4,
    Custom = 5,
    All = 6,
}
