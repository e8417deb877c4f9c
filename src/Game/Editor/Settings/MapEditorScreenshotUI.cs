using Korvo.Audio;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.Editor.Settings;

/// <summary>Lets the player take a screenshot of everything inside a frame, while the map looks the way it does in play.</summary>
public class MapEditorScreenshotUI : Component
{
    const float Margin = 90;   // space around the frame
    const float FlashTime = 0.6f;   // seconds, real time

    public MButton CancelButton, OkButton;
    public UiRect Frame;
    public Image Flash;

    /// <summary>Shows which part of a square screenshot is visible in lists, by darkening the rest.</summary>
    public SceneObject SquareGuides;
    public UiGroup Group;
    public AudioInfoSO CameraSound;

    ScreenshotModeArgs? _args;

    public void Enable(ScreenshotModeArgs args)
    {
        _args = args;
        Object.Active = Group.Interactable = true;
        SquareGuides.Active = args.Resolution.X == args.Resolution.Y;
        FitFrame();
    }

    /// <summary>Cancels the screenshot, unless the player has already taken it.</summary>
    public void Cancel()
    {
        if (Group.Interactable)
            Finish(null);
    }

    protected override void OnCreated()
    {
        CancelButton.OnClickEvent += Cancel;
        OkButton.OnClickEvent += TakeScreenshot;
    }

    protected override void OnRectChanged() => FitFrame();

    void FitFrame()
    {
        Vector2 availableSize = Object.Get<UiRect>()!.Size - new Vector2(2 * Margin), picture = _args!.Resolution;
        Frame.ExtraSize = picture * Math.Min(availableSize.X / picture.X, availableSize.Y / picture.Y);
    }

    /// <summary>Takes the screenshot before the flash, which would otherwise be visible in it.</summary>
    void TakeScreenshot()
    {
        Group.Interactable = false;
        Texture picture = CaptureFrame(_args!.Resolution);
        AudioManager.Instance.Play2D(CameraSound);
        Game.Analytics.LogEvent("MapEditor_MapIconSet");
        Flash.Color = Color.White;
        Flash.TweenColor(Color.Clear, FlashTime).Then(() => Finish(picture));
    }

    Texture CaptureFrame(Vector2 resolution)
    {
        float factor = Object.GetInParents<Canvas>()!.Factor;
        Vector2 size = Frame.Size * factor, low = (App.Size - size) / 2;
        using Texture screenshot = CameraCommands.CaptureWithout(static _ => true), cropped = screenshot.Crop((int)low.X, (int)low.Y, (int)size.X, (int)size.Y);
        return cropped.Resize((int)resolution.X, (int)resolution.Y);
    }

    void Finish(Texture? picture)
    {
        Object.Active = false;
        MapEditor.inst.EnableScreenshotMode(false);
        _args!.OnScreenshotOrCancel(picture);
    }

    internal static MapEditorScreenshotUI Build()
    {
        var ui = new MapEditorScreenshotUI
        {
            CancelButton = UiKit.Button("Button.Cancel"), OkButton = UiKit.Button("MapEditor.TakePicture", Palette.Sun), Frame = UiRect.At(Anchor.Center, new(100)),
            Flash = new() { Color = Color.Clear, CatchesPointer = false }, Group = new(), CameraSound = AudioInfoSO.Get("EditorCamera"),
        };
        const float sideFraction = (1 - 9 / 16f) / 2;
        ui.SquareGuides = new("middle") { UiRect.Fill(), CreateStrip(0, sideFraction, CreateShade()), CreateStrip(sideFraction, 1 - sideFraction, CreateFrameImage()), CreateStrip(1 - sideFraction, 1, CreateShade()) };
        _ = new SceneObject("screenshot", active: false)
        {
            UiRect.Fill(), ui, ui.Group,
            new SceneObject("frame") { ui.Frame, CreateFrameImage(), ui.SquareGuides, new SceneObject("flash") { UiRect.Fill(), ui.Flash } },
            UiKit.Corner(Anchor.Bottom, ui.CancelButton, ui.OkButton),
        };
        return ui;
    }

    /// <summary>Creates a strip across the frame. <paramref name="low"/> and <paramref name="high"/> are fractions of the frame's height.</summary>
    static SceneObject CreateStrip(float low, float high, Image image)
    {
        UiRect rect = UiRect.Fill();
        rect.Anchor(0, low, 1, high);
        return new("strip") { rect, image };
    }

    static Image CreateShade() => new() { Color = Palette.Ink with { A = 0.6f }, CatchesPointer = false };

    static Image CreateFrameImage() => new() { Sprite = Assets.Get<Sprite>("Maps/editor#hover"), Mode = ImageMode.Sliced, CatchesPointer = false };
}
