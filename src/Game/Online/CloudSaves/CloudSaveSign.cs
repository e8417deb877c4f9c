using Mirevale.Ui.Layout;

namespace Mirevale.Online.CloudSaves;

/// <summary>A small cloud at the edge of the window while a save is on its way, and whether it has arrived.</summary>
public class CloudSaveSign : Component
{
    const float Size = 44, Edge = 12, FadeTime = 0.3f, StayTime = 2;

    /// <summary>Between the menu's buttons and its boxes, and above those of levels.</summary>
    const float AboveBoxes = 284;

    public Image Icon;
    public UiGroup Group;

    public static void Show(CloudSaveSignState state)
    {
        if (OverlayUI.inst.Exists())
            (OverlayUI.inst.GetInChildren<CloudSaveSign>() ?? OverlayUI.inst.Object.Add(Build()).GetInChildren<CloudSaveSign>()!).Draw(state);
    }

    /// <summary>It stays until the save is there, or lost.</summary>
    void Draw(CloudSaveSignState state)
    {
        Icon.Sprite = Assets.Get<Sprite>("UI/cloud-saves#" + state switch
        {
            CloudSaveSignState.SyncIn => "cloud",
            CloudSaveSignState.SyncOut_Success => "arrived",
            _ => "failed",
        });
        Tween.Stop(Group);
        Group.TweenAlpha(1, FadeTime).InRealTime();
        if (state != CloudSaveSignState.SyncIn)
            Group.TweenAlpha(0, FadeTime).Delay(StayTime).InRealTime();
    }

    static SceneObject Build()
    {
        var sign = new CloudSaveSign { Icon = Make.Icon("world", 30), Group = new() { Alpha = 0, BlocksPointer = false } };
        return new("CloudSave")
        {
            new Canvas { Order = CanvasOrder.Notices },
            new SceneObject("sign")
            {
                UiRect.At(Anchor.BottomLeft, new(Size), new(Edge, AboveBoxes)), new UprightPlace(UiRect.At(Anchor.Left, new(Size), new(Edge, 0))),
                sign, sign.Group, Make.Plate("plate"), new Row { Align = Anchor.Center, Padding = 7 }, sign.Icon.Object,
            },
        };
    }
}
