using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.ColorPicker;

namespace Mirevale.Tests.Ui.Screens.ColorPicker;

public class ColorPickerTests
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void All_controls_change_the_same_colour_which_is_reported_once(int width, int height)
    {
        using Play play = Play.Start(new StartOptions { DeveloperMode = true, Size = new(width, height) });
        var chosen = new List<string>();
        Assert.Equal("#FF0000", Open(from: new Color()).HexInput.Text);   // not transparent black, which would hide any change
        Close();
        UIColorPicker picker = Open();
        (Action Action, string Expected)[] cases =
        [
            (() => Type(picker.HexInput, "ff0000"), "0 100 100 100"),
            (() => Type(picker.HexInput, "#00F8"), "240 100 100 53"),
            (() => Type(picker.HexInput, "#00FF0080"), "120 100 100 50"),
            (() => Type(picker.HexInput, "green"), "120 100 100 50"),
            (() => Type(picker.Saturation.InputField, "250"), "120 100 100 50"),
            (() => Type(picker.Value.InputField, "40"), "120 100 40 50"),
            (() => Type(picker.Hue.InputField, "720"), "360 100 40 50"),
            (() => Press(picker.ColorWheel, new(0.5f, 0.06f)), "270 100 40 50"),
            (() => Press(picker.ColorBox, new(0.25f, 0.75f)), "270 25 75 50"),
        ];
        foreach ((Action action, string expected) in cases)
        {
            action();
            Assert.Equal(expected, string.Join(' ', new[] { picker.Hue, picker.Saturation, picker.Value, picker.Alpha }.Select(static channel => channel.InputField.Text)));
        }
        Assert.Empty(chosen);
        Close();
        Press(Open().Hue.InputField, new(0.5f));
        Close();   // nothing was changed, so nothing is reported
        Assert.Equal(["#A78FBF80"], chosen);
        Type(Open(hasAlpha: false).HexInput, "#00FF0080");
        Close();
        Assert.Equal("#00FF00", chosen[^1]);
        Assert.Equal("#00FF00", Open(from: new Color()).HexInput.Text);

        UIColorPicker Open(bool hasAlpha = true, Color? from = null)
        {
            ScreenManager.inst.Create(new UIColorPickerData { OldColor = from ?? Color.White, HasAlpha = hasAlpha, Callback = color => chosen.Add($"{color}") });
            play.Wait(0.5);
            return Scenes.First<UIColorPicker>()!;
        }

        void Close()
        {
            play.Tap("UIColorPicker/root/panel/card/header/close");
            play.Wait(0.5);
        }

        void Type(TextField field, string text)
        {
            Press(field, new(0.5f));
            field.SetWithoutNotify("");
            play.Type(text);
            field.EndEditing();
        }

        void Press(Component control, Vector2 fraction)
        {
            UiRect rect = control.Get<UiRect>()!;
            Vector2 position = control.Object.ToWorld(rect.Rect.Low + fraction * rect.Size);
            Assert.True(new Box(default, App.Size).Contains(position));
            play.Tap(position);
        }
    }
}
