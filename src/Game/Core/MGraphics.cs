namespace Mirevale.Core;

/// <summary>What all shaders share: noise, snow and the shine of golden skins.</summary>
public class MGraphics : Component
{
    /// <summary>A light runs over the screen, then it rests.</summary>
    static readonly Curve GoldenSkinShineCurve = new(new(0, -0.3f), new(2, 1.3f), new(4, 1.3f)) { Repeats = true };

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

    public void Tick() => GoldenSkinScreenSpaceShine.Value = GoldenSkinShineCurve.At((float)Clock.RealNow);

    /// <summary>Snow on everything.</summary>
    public void EnableNewYear(bool enable) => Shader.Global.Set("_SnowIntensity", enable ? 0.8f : 0);

    /// <summary>A new player begins without effects over the whole picture, and may switch them on.</summary>
    static void SetQualityFromDevice() => Game.Data.Settings.EnablePostProcess = false;
}
