namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>How buttons feel; shared by many. Times are real seconds.</summary>
public class MButtonConfig : DataAsset
{
    public float PressDuration = 0.15f;
    public float UnpressDuration = 0.08f;
    public AnimationCurve2D PressCurve;
    public AnimationCurve2D UnpressCurve;

    /// <summary>Of a button that can't be used, against its usual opacity.</summary>
    public float DisabledOpacityMod = 0.5f;

    /// <summary>With a light pulse, where the device has one.</summary>
    public bool PlayClickSound;
}
