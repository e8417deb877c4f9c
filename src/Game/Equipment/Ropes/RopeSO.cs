namespace Korvo.Ropes;

/// <summary>The material of a rope: its look, sounds and physics.</summary>
public class RopeSO : DataAsset
{
    public Texture? Texture;
    public float TextureScale;   // repeats per metre
    public Color Color = Color.White;
    public float Health;
    public AudioInfoSO? HitAudioInfo;
    public AudioInfoSO? SnapAudioInfo;
    public int NodeDensity;
    public int SolveIterations;
    public float Stiffness;
    public float GravityFactor;
}
