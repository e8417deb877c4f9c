using Mirevale.Services.Replays;

namespace Mirevale.Ui.Media.Videos;

/// <summary>Plays back how the player won the level and lets them share or save the video. Hidden if there is no recording.</summary>
public class VideoReplayDrawer : Component
{
    const float Border = 12, PictureHeight = 148.5f, ButtonHeight = 52;

    /// <summary>The panel's size, which fits beside a dialog, or below it in portrait windows.</summary>
    internal static readonly Vector2 Size = new(288, PictureHeight + ButtonHeight + 3 * Border);

    public SceneObject RootGroup;
    public Image PreviewImage;
    public MButton ShareButton, SaveButton;
    public SceneObject BusyIndicator;   // shown while the video file is being created

    bool _shouldShow;

    static VideoReplayManager ReplayManager => Game.Inst.VideoReplayManager;

    /// <summary>Shows the replay once the recording has ended. Until then, the level may still be running behind the screen.</summary>
    public void Show()
    {
        _shouldShow = true;
        Draw();
    }

    public void Hide()
    {
        _shouldShow = false;
        Draw();
    }

    protected override void OnCreated()
    {
        this.Observe(ReplayManager.State, (_, _) => Draw());
        ShareButton.OnClickEvent += static () => ReplayManager.ShareRecording();
        SaveButton.OnClickEvent += static () => ReplayManager.SaveRecording();
    }

    void Draw()
    {
        VideoReplayState state = ReplayManager.State.Value;
        BusyIndicator.Active = state == VideoReplayState.Concatenating;
        bool isShown = _shouldShow && state is >= VideoReplayState.ReadyForConcatenation and <= VideoReplayState.Saving;
        if (isShown == RootGroup.Active)
            return;
        RootGroup.Active = isShown;
        PreviewImage.Texture = isShown ? ReplayManager.GetPreviewTexture() : null;
        if (isShown)
            RootGroup.PunchScale(new(0.1f), 0.3f);
    }

    internal static VideoReplayDrawer Build()
    {
        var drawer = new VideoReplayDrawer
        {
            PreviewImage = UiKit.CoverImage(), ShareButton = CreateSmallButton("Replay.Share"), SaveButton = CreateSmallButton("Replay.Save"),
            BusyIndicator = new("busy", active: false) { UiRect.At(Anchor.Center, new(64)).Floating(), UiKit.Spinner().Object },
        };
        drawer.PreviewImage.Object.Add(drawer.BusyIndicator);
        drawer.RootGroup = new("panel", active: false)
        {
            new LayoutSize(Size.X), UiKit.PanelImage("card"), new Column { Padding = Border, Spacing = Border },
            new SceneObject("preview") { new LayoutSize(height: PictureHeight), new Column(), drawer.PreviewImage.Object },
            UiKit.ButtonRow(drawer.ShareButton, drawer.SaveButton),
        };
        _ = new SceneObject("replay") { drawer, new Column(), drawer.RootGroup };
        return drawer;
    }

    static MButton CreateSmallButton(string key)
    {
        MButton button = UiKit.Button(key).Sized(height: ButtonHeight);
        button.Text!.FontSize = 18;
        return button;
    }
}
