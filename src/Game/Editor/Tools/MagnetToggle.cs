namespace Mirevale.Editor.Tools;

/// <summary>Makes a button turn the magnet on and off. Its icon is yellow while the magnet is on.</summary>
public class MagnetToggle : Component
{
    public MButton Button;

    protected override void OnCreated() => Button.OnClickEvent += static () => Magnet.IsEnabled = !Magnet.IsEnabled;

    protected override void OnLateFrame() => Button.Icon!.Color = Magnet.IsActive ? Palette.Sun : Color.White;
}
