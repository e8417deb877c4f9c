using Mirevale.Gameplay.View;
using Mirevale.Ui.Audio;

namespace Mirevale.Editor.Settings;

/// <summary>A frame over the map, which is seen as in play: what lies in it will be the picture.</summary>
public class MapEditorScreenshotUI : Component
{
    /// <summary>What of the window the frame leaves free.</summary>
    const float Margin = 90;

    public MButton CancelButton, OkButton;
    public UiRect Frame;

    ScreenshotModeArgs? _args;

    public void Enable(ScreenshotModeArgs args)
    {
        _args = args;
        Object.Active = true;
        Vector2 room = Object.Get<UiRect>()!.Size - new Vector2(2 * Margin);
        Frame.Extra = args.Resolution * Math.Min(room.X / args.Resolution.X, room.Y / args.Resolution.Y);
    }

    protected override void OnCreated()
    {
        CancelButton.OnClickEvent += () => Finish(null);
        OkButton.OnClickEvent += () => Finish(Take(_args!.Resolution));
    }

    Texture Take(Vector2 resolution)
    {
        float factor = Object.Above<Canvas>()!.Factor;
        Vector2 size = Frame.Size * factor, low = (App.Size - size) / 2;
        using Texture window = CameraWords.TakeWithout(static _ => true), seen = window.Crop((int)low.X, (int)low.Y, (int)size.X, (int)size.Y);
        UIMisc.Instance.PlaySwooshSound();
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
        var ui = new MapEditorScreenshotUI { CancelButton = Make.Button("Button.Cancel"), OkButton = Make.Button("MapEditor.TakePicture", Paint.Sun), Frame = UiRect.At(Spot.Center, new(100)) };
        _ = new SceneObject("screenshot", active: false)
        {
            UiRect.Fill(), ui, new SceneObject("frame") { ui.Frame, new Image { Sprite = Assets.Get<Sprite>("UI/editor#hover"), Mode = ImageMode.Sliced, CatchesPointer = false } },
            Make.Corner(Spot.Bottom, ui.CancelButton, ui.OkButton),
        };
        return ui;
    }
}
