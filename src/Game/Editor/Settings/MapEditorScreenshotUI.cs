using Korvo.Audio;
using Mirevale.Gameplay.View;

namespace Mirevale.Editor.Settings;

/// <summary>A frame over the map, which is seen as in play: what lies in it will be the picture.</summary>
public class MapEditorScreenshotUI : Component
{
    /// <summary>What of the window the frame leaves free.</summary>
    const float Margin = 90;

    /// <summary>In real seconds.</summary>
    const float FlashTime = 0.6f;

    public MButton CancelButton, OkButton;
    public UiRect Frame;
    public Image Flash;

    /// <summary>On a square picture: what tiles show of it is framed, the rest lies in the shade.</summary>
    public SceneObject Middle;

    public UiGroup Group;
    public AudioInfoSO CameraSound;

    ScreenshotModeArgs? _args;

    public void Enable(ScreenshotModeArgs args)
    {
        _args = args;
        Object.Active = Group.Interactable = true;
        Middle.Active = args.Resolution.X == args.Resolution.Y;
        FitFrame();
    }

    /// <summary>A picture that is taken is taken.</summary>
    public void Cancel()
    {
        if (Group.Interactable)
            Finish(null);
    }

    protected override void OnCreated()
    {
        CancelButton.OnClickEvent += Cancel;
        OkButton.OnClickEvent += Shoot;
    }

    protected override void OnRectChanged() => FitFrame();

    void FitFrame()
    {
        Vector2 room = Object.Get<UiRect>()!.Size - new Vector2(2 * Margin), picture = _args!.Resolution;
        Frame.Extra = picture * Math.Min(room.X / picture.X, room.Y / picture.Y);
    }

    /// <summary>The flash comes after the picture, or it would be on it.</summary>
    void Shoot()
    {
        Group.Interactable = false;
        Texture picture = Take(_args!.Resolution);
        AudioManager.Instance.Play2D(CameraSound);
        Game.Analytics.LogEvent("MapEditor_MapIconSet");
        Flash.Color = Color.White;
        Flash.TweenColor(Color.Clear, FlashTime).Then(() => Finish(picture));
    }

    Texture Take(Vector2 resolution)
    {
        float factor = Object.GetInParents<Canvas>()!.Factor;
        Vector2 size = Frame.Size * factor, low = (App.Size - size) / 2;
        using Texture window = CameraWords.CaptureWithout(static _ => true), seen = window.Crop((int)low.X, (int)low.Y, (int)size.X, (int)size.Y);
        return seen.Resize((int)resolution.X, (int)resolution.Y);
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
            CancelButton = Make.Button("Button.Cancel"), OkButton = Make.Button("MapEditor.TakePicture", Paint.Sun), Frame = UiRect.At(Anchor.Center, new(100)),
            Flash = new() { Color = Color.Clear, CatchesPointer = false }, Group = new(), CameraSound = AudioInfoSO.Named("EditorCamera"),
        };
        const float rest = (1 - 9 / 16f) / 2;
        ui.Middle = new("middle") { UiRect.Fill(), Strip(0, rest, Shade()), Strip(rest, 1 - rest, FrameImage()), Strip(1 - rest, 1, Shade()) };
        _ = new SceneObject("screenshot", active: false)
        {
            UiRect.Fill(), ui, ui.Group,
            new SceneObject("frame") { ui.Frame, FrameImage(), ui.Middle, new SceneObject("flash") { UiRect.Fill(), ui.Flash } },
            Make.Corner(Anchor.Bottom, ui.CancelButton, ui.OkButton),
        };
        return ui;
    }

    /// <summary>From side to side; its ends are shares of the frame's height.</summary>
    static SceneObject Strip(float low, float high, Image image)
    {
        UiRect place = UiRect.Fill();
        place.Anchor(0, low, 1, high);
        return new("strip") { place, image };
    }

    static Image Shade() => new() { Color = Paint.Ink with { A = 0.6f }, CatchesPointer = false };

    static Image FrameImage() => new() { Sprite = Assets.Get<Sprite>("Maps/editor#hover"), Mode = ImageMode.Sliced, CatchesPointer = false };
}
