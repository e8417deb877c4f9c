namespace Mirevale.Services.Analytics;

public enum GameScreenType
{
    None = 0,
    Menu = 1,
    Game = 2,
    Shop = 3,
    Store = 4,
    Editor = 5,
    StickEditor = 6,
}
