namespace Mirevale.Hud.Widgets;

public enum HeartState
{
    None = 0,
    Dead = 1,
    Alive = 2,
    Extra = 3,
}
