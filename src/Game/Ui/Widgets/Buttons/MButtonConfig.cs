namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>How buttons look and sound when pressed. Times are in seconds (real time).</summary>
public class MButtonConfig : DataAsset
{
    public float PressDuration = 0.15f;
    public float UnpressDuration = 0.08f;
    public AnimationCurve2D PressCurve;
    public AnimationCurve2D UnpressCurve;
    public float DisabledOpacityMod = 0.5f;   // multiplies the opacity of disabled buttons
    public bool PlayClickSound;   // also vibrates on devices that support it
}
