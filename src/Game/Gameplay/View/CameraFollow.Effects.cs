using Mirevale.Ui.Effects;

namespace Mirevale.Gameplay.View;

public partial class CameraFollow
{
    const string Fisheye = "_Fisheye", Grayscale = "_Grayscale", Vignette = "_Vignette", ChromaticAberration = "_ChromaticAberration", Punch = "_Punchout";

    /// <summary>Over the whole picture.</summary>
    public Shader postProcessMaterial;

    /// <summary>If the player allows it.</summary>
    public void EnablePostProcess(bool enable) => cam.Effect = enable && Game.Data.Settings.EnablePostProcess ? postProcessMaterial : null;

    /// <summary>Below 0, the middle comes nearer.</summary>
    public void SetFisheye(float amount) => Shader.Global.Set(Fisheye, amount);

    public void SetGrayscale(float amount) => Shader.Global.Set(Grayscale, amount);

    public void SetVignette(float amount) => Shader.Global.Set(Vignette, amount);

    public void SetChromaticAberration(float amount) => Shader.Global.Set(ChromaticAberration, amount);

    /// <summary>Shows only light and dark for a moment, in game time.</summary>
    public void Punchout(float duration)
    {
        EnablePostProcess(true);
        Shader.Global.Set(Punch, 1);
        this.Wait(
            () =>
            {
                Shader.Global.Set(Punch, 0);
                EnablePostProcess(false);
            },
            duration);
    }

    public void ClearEffects()
    {
        foreach (string effect in new[] { Fisheye, Grayscale, Vignette, ChromaticAberration, Punch })
            Shader.Global.Set(effect, 0);
    }
}
