namespace Korvo.Ropes;

/// <summary>What a rope is made of.</summary>
public class RopeSO : DataAsset
{
    public Texture? Texture;

    /// <summary>How often it stands on a metre.</summary>
    public float TextureScale;
    public Color Color = Color.White;
    public float Health;
    public AudioInfoSO? HitAudioInfo;
    public AudioInfoSO? SnapAudioInfo;
    public int NodeDensity;
    public int SolveIterations;
    public float Stiffness;
    public float GravityFactor;
}
