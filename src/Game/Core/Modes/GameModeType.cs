namespace Mirevale.Core.Modes;

public enum GameModeType
{
    None = 0,
    Menu = 1,
    Editor = 2,
    Game = 3,
    Map = 4,
    SkinEditor = 5,
}
