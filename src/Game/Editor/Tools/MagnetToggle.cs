namespace Mirevale.Editor.Tools;

/// <summary>Makes a button turn the magnet on and off. Its icon is yellow while the magnet is on.</summary>
public class MagnetToggle : Component
{
    public MButton Button;

    protected override void OnCreated() => Button.OnClickEvent += static () => EditorMagnet.IsEnabled = !EditorMagnet.IsEnabled;

    protected override void OnLateFrame() => Button.Icon!.Color = EditorMagnet.IsActive ? Palette.Sun : Color.White;
}
