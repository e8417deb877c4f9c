namespace Mirevale.Ui.Screens;

/// <summary>The order of the UI's canvases, from back to front.</summary>
static class CanvasOrder
{
    public const int
        InputBlocker = 50,
        Tutorial = 60,
        Tricks = 80,
        Screens = 100,
        DevCheats = 120,
        FlyingCurrency = 150,
        Notifications = 200,
        Tooltips = 250,
        OptionsPopup = 300,
        Cover = 400,
        Ad = 450,
        BusyOverlay = 500,
        Loading = 600,
        Console = 700;
}
