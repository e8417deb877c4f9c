using Mirevale.Ui.Layout;

namespace Mirevale.Online.CloudSaves;

/// <summary>A small icon at the edge of the window that shows when a save is being uploaded and whether that succeeded.</summary>
public class CloudSaveIndicator : Component
{
    const float Size = 44, EdgeMargin = 12, FadeTime = 0.3f, VisibleTime = 2;

    const float BottomOffset = 284;   // puts the icon between the menu's buttons and lootboxes, and above the buttons in levels

    public Image Icon;
    public UiGroup Group;

    public static void Show(CloudSaveIndicatorState state)
    {
        if (OverlayUI.inst.Exists())
            (OverlayUI.inst.GetInChildren<CloudSaveIndicator>() ?? OverlayUI.inst.Object.Add(Build()).GetInChildren<CloudSaveIndicator>()!).Draw(state);
    }

    /// <summary>Shows the icon. During an upload, it stays visible until the upload has succeeded or failed.</summary>
    void Draw(CloudSaveIndicatorState state)
    {
        Icon.Sprite = Assets.Get<Sprite>("UI/cloud-saves#" + state switch
        {
            CloudSaveIndicatorState.SyncIn => "cloud",
            CloudSaveIndicatorState.SyncOut_Success => "arrived",
            _ => "failed",
        });
        Tween.Stop(Group);
        Group.TweenAlpha(1, FadeTime).InRealTime();
        if (state != CloudSaveIndicatorState.SyncIn)
            Group.TweenAlpha(0, FadeTime).Delay(VisibleTime).InRealTime();
    }

    static SceneObject Build()
    {
        var indicator = new CloudSaveIndicator { Icon = UiKit.Icon("world", 30), Group = new() { Alpha = 0, BlocksPointer = false } };
        return new("CloudSave")
        {
            new Canvas { Order = CanvasOrder.Notifications },
            new SceneObject("indicator")
            {
                UiRect.At(Anchor.BottomLeft, new(Size), new(EdgeMargin, BottomOffset)), new PortraitRect(UiRect.At(Anchor.Left, new(Size), new(EdgeMargin, 0))),
                indicator, indicator.Group, UiKit.PanelImage("plate"), new Row { Align = Anchor.Center, Padding = 7 }, indicator.Icon.Object,
            },
        };
    }
}
