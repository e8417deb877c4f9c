namespace Mirevale.Effects;

public enum HapticPreset
{
    Selection,
    Success,
    LightImpact,
    MediumImpact,
    HeavyImpact,
    SoftImpact,
}
