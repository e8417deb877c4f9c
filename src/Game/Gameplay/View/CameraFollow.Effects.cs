namespace Mirevale.Gameplay.View;

public partial class CameraFollow
{
    const string Fisheye = "_Fisheye", Grayscale = "_Grayscale", Vignette = "_Vignette", ChromaticAberration = "_ChromaticAberration", Punch = "_Punchout";

    /// <summary>Its share of the picture, on each side.</summary>
    const float EdgeMargin = 0.08f;

    /// <summary>Over the whole picture.</summary>
    public Shader postProcessMaterial;

    /// <summary>Over what can't be touched. A camera that no level brought has none.</summary>
    public MeshVisual? Shade;

    float _fisheye;

    /// <summary>If the player allows it.</summary>
    public void EnablePostProcess(bool enable) => cam.Effect = enable && Game.Data.Settings.EnablePostProcess ? postProcessMaterial : null;

    /// <summary>Below 0, the middle comes nearer.</summary>
    public void SetFisheye(float amount) => Shader.Global.Set(Fisheye, _fisheye = amount);

    public void SetGrayscale(float amount) => Shader.Global.Set(Grayscale, amount);

    public void SetVignette(float amount) => Shader.Global.Set(Vignette, amount);

    public void SetChromaticAberration(float amount) => Shader.Global.Set(ChromaticAberration, amount);

    /// <summary>Darkens the backdrop; 1 leaves nothing of it.</summary>
    public void SetShade(float amount)
    {
        if (Shade != null)
            (Shade.Enabled, Shade.Color) = (amount > 0, Paint.Ink.Faded(amount));
    }

    /// <summary>The place in the level that is seen at this pixel, wherever the fisheye has moved it.</summary>
    public Vector2 ScreenToWorld(Vector2 pixel)
    {
        Vector2 offset = pixel / App.Size - new Vector2(0.5f);
        if (cam.Effect != null)
            offset *= 1 + _fisheye * (1 - 2 * offset.LengthSquared());
        return cam.ToWorld((offset + new Vector2(0.5f)) * App.Size);
    }

    /// <summary>Not just at an edge of the picture.</summary>
    public bool IsWellInView(Vector2 position) => new Box(new(EdgeMargin), new(1 - EdgeMargin)).Contains((position - cam.View.Low) / cam.View.Size);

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
        SetShade(0);
    }
}
