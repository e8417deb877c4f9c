namespace Mirevale.Gameplay.Cameras;

public partial class CameraFollow
{
    const string Fisheye = "_Fisheye", Grayscale = "_Grayscale", Vignette = "_Vignette", ChromaticAberration = "_ChromaticAberration", Punch = "_Punchout";
    const float EdgeMargin = 0.08f;   // fraction of the screen on each side

    public Shader postProcessMaterial;

    /// <summary>Darkens the background, but nothing the player can touch. Null if the camera wasn't created by a level.</summary>
    public MeshVisual? Shade;

    float _fisheye;

    /// <summary>Turns post-processing on or off. Always off if the player has disabled it in the settings.</summary>
    public void EnablePostProcess(bool enable) => cam.Effect = enable && Game.Data.Settings.EnablePostProcess ? postProcessMaterial : null;

    /// <summary>Sets the fisheye distortion. Negative values magnify the centre.</summary>
    public void SetFisheye(float amount) => Shader.Global.Set(Fisheye, _fisheye = amount);

    public void SetGrayscale(float amount) => Shader.Global.Set(Grayscale, amount);

    public void SetVignette(float amount) => Shader.Global.Set(Vignette, amount);

    public void SetChromaticAberration(float amount) => Shader.Global.Set(ChromaticAberration, amount);

    /// <summary>Darkens the background, from 0 (unchanged) to 1 (black).</summary>
    public void SetShade(float amount)
    {
        if (Shade != null)
            (Shade.Enabled, Shade.Color) = (amount > 0, Palette.Ink.Faded(amount));
    }

    /// <summary>Converts a pixel to a position in the level, taking the fisheye distortion into account.</summary>
    public Vector2 ScreenToWorld(Vector2 pixel)
    {
        Vector2 offset = pixel / App.Size - new Vector2(0.5f);
        if (cam.Effect != null)
            offset *= 1 + _fisheye * (1 - 2 * offset.LengthSquared());
        return cam.ToWorld((offset + new Vector2(0.5f)) * App.Size);
    }

    /// <summary>Returns whether the position is on screen and not too close to the edge.</summary>
    public bool IsWellInView(Vector2 position) => new Box(new(EdgeMargin), new(1 - EdgeMargin)).Contains((position - cam.View.Low) / cam.View.Size);

    /// <summary>Reduces the image to pure black and white for <paramref name="duration"/> seconds (game time).</summary>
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
