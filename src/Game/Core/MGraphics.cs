namespace Mirevale.Core;

/// <summary>Sets global shader values for noise, snow and the shine of golden skins.</summary>
public class MGraphics : Component
{
    static readonly Curve GoldenSkinShineCurve = new(new(0, -0.3f), new(2, 1.3f), new(4, 1.3f)) { Repeats = true };   // sweeps across the screen for 2 seconds, then pauses for 2

    public static MGraphics inst;
    public ValueSO_Float GoldenSkinScreenSpaceShine = Assets.Get<ValueSO_Float>("Configs/GoldenSkinShine")!;

    public void Init()
    {
        inst = this;
        Shader.Global.Set("_NoiseTexture", Own(NoiseTexture.Create()));
        Texture snow = Assets.Get<Texture>("FX/snow")!;
        snow.Repeats = true;
        Shader.Global.Set("_SnowTexture", snow);
        if (!Game.Data.Other.QualityFromDeviceIsSet)
        {
            SetQualityFromDevice();
            Game.Data.Other.QualityFromDeviceIsSet = true;
        }
        EnableNewYear(false);
    }

    public void Tick() => GoldenSkinScreenSpaceShine.Value = GoldenSkinShineCurve.Evaluate((float)Clock.RealNow);

    /// <summary>Turns the snow cover on or off.</summary>
    public void EnableNewYear(bool enable) => Shader.Global.Set("_SnowIntensity", enable ? 0.8f : 0);

    /// <summary>Turns off post-processing for new players, who can enable it in the settings.</summary>
    static void SetQualityFromDevice() => Game.Data.Settings.EnablePostProcess = false;
}
