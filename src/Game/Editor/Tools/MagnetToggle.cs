namespace Mirevale.Editor.Tools;

/// <summary>The button that turns the magnet on and off. It is yellow while the magnet pulls.</summary>
public class MagnetToggle : Component
{
    public MButton Button;

    protected override void OnCreated() => Button.OnClickEvent += static () => Magnet.IsSwitchedOn = !Magnet.IsSwitchedOn;

    protected override void OnLateFrame() => Button.Icon!.Color = Magnet.IsOn ? Palette.Sun : Color.White;
}
