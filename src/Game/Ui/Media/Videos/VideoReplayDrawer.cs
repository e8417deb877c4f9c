using Mirevale.Services;

namespace Mirevale.Ui.Media.Videos;

/// <summary>Offers the recording of the level that was won. Seen only where there is one.</summary>
public class VideoReplayDrawer : Component
{
    const float Width = 256, Height = 144;

    public SceneObject RootGroup;
    public Image PreviewImage;
    public MButton ShareButton, SaveButton;

    static VideoReplayManager Replay => Game.Inst.VideoReplayManager;

    public void Show()
    {
        Hide();
        if (Replay.State.Value != VideoReplayState.ReadyForConcatenation)
            return;
        PreviewImage.Texture = Replay.GetPreviewTexture();
        RootGroup.Active = true;
    }

    public void Hide()
    {
        RootGroup.Active = false;
        PreviewImage.Texture?.Dispose();
        PreviewImage.Texture = null;
    }

    protected override void OnCreated()
    {
        ShareButton.OnClickEvent += static () => Replay.ShareRecording();
        SaveButton.OnClickEvent += static () => Replay.SaveRecording();
    }

    protected override void OnDestroyed() => Hide();

    /// <summary>For a corner of the window.</summary>
    internal static VideoReplayDrawer Build()
    {
        var drawer = new VideoReplayDrawer { PreviewImage = Make.FillingPicture(), ShareButton = Make.IconButton("share"), SaveButton = Make.IconButton("download") };
        drawer.RootGroup = new("panel", active: false)
        {
            new Column { Spacing = 12 }, new SceneObject("preview") { new LayoutSize(Width, Height), drawer.PreviewImage.Object }, Make.Middle(drawer.ShareButton, drawer.SaveButton),
        };
        _ = new SceneObject("replay") { drawer, new Column(), drawer.RootGroup };
        return drawer;
    }
}
