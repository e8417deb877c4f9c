namespace Mirevale.Unused.Effects;

public enum OverlayMode
{
    Add = 0,
    Multiply = 1,
    Max = 2,
    Min = 3,
}
