using Mirevale.Ui.Layout;

namespace Mirevale.Online.CloudSaves;

/// <summary>A small cloud at the edge of the window while a save is on its way, and whether it has arrived.</summary>
public class CloudSaveIndicator : Component
{
    const float Size = 44, EdgeMargin = 12, FadeTime = 0.3f, StayTime = 2;

    /// <summary>Between the menu's buttons and its boxes, and above those of levels.</summary>
    const float BottomOffset = 284;

    public Image Icon;
    public UiGroup Group;

    public static void Show(CloudSaveIndicatorState state)
    {
        if (OverlayUI.inst.Exists())
            (OverlayUI.inst.GetInChildren<CloudSaveIndicator>() ?? OverlayUI.inst.Object.Add(Build()).GetInChildren<CloudSaveIndicator>()!).Draw(state);
    }

    /// <summary>It stays until the save is there, or lost.</summary>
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
            Group.TweenAlpha(0, FadeTime).Delay(StayTime).InRealTime();
    }

    static SceneObject Build()
    {
        var sign = new CloudSaveIndicator { Icon = UiKit.Icon("world", 30), Group = new() { Alpha = 0, BlocksPointer = false } };
        return new("CloudSave")
        {
            new Canvas { Order = CanvasOrder.Notifications },
            new SceneObject("sign")
            {
                UiRect.At(Anchor.BottomLeft, new(Size), new(EdgeMargin, BottomOffset)), new PortraitRect(UiRect.At(Anchor.Left, new(Size), new(EdgeMargin, 0))),
                sign, sign.Group, UiKit.PanelImage("plate"), new Row { Align = Anchor.Center, Padding = 7 }, sign.Icon.Object,
            },
        };
    }
}
