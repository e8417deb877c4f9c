using Mirevale.Services.Replays;

namespace Mirevale.Ui.Media.Videos;

/// <summary>Shows how the level was won, again and again, and offers it as a file. Seen only where there is a recording.</summary>
public class VideoReplayDrawer : Component
{
    const float Border = 12, PictureHeight = 148.5f, ButtonHeight = 52;

    /// <summary>Beside a dialog there is room for this, and below it in an upright window.</summary>
    internal static readonly Vector2 Size = new(288, PictureHeight + ButtonHeight + 3 * Border);

    public SceneObject RootGroup;
    public Image PreviewImage;
    public MButton ShareButton, SaveButton;

    /// <summary>While the file is made.</summary>
    public SceneObject BusyIndicator;

    bool _isRequested;

    static VideoReplayManager Replay => Game.Inst.VideoReplayManager;

    /// <summary>At once, or when the recording has ended: the world may go on for a moment behind the screen.</summary>
    public void Show()
    {
        _isRequested = true;
        Draw();
    }

    public void Hide()
    {
        _isRequested = false;
        Draw();
    }

    protected override void OnCreated()
    {
        this.Observe(Replay.State, (_, _) => Draw());
        ShareButton.OnClickEvent += static () => Replay.ShareRecording();
        SaveButton.OnClickEvent += static () => Replay.SaveRecording();
    }

    void Draw()
    {
        VideoReplayState state = Replay.State.Value;
        BusyIndicator.Active = state == VideoReplayState.Concatenating;
        bool isShown = _isRequested && state is >= VideoReplayState.ReadyForConcatenation and <= VideoReplayState.Saving;
        if (isShown == RootGroup.Active)
            return;
        RootGroup.Active = isShown;
        PreviewImage.Texture = isShown ? Replay.GetPreviewTexture() : null;
        if (isShown)
            RootGroup.PunchScale(new(0.1f), 0.3f);
    }

    /// <summary>For a corner of the window.</summary>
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
