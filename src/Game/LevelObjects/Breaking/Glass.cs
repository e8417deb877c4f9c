using Korvo.Audio;

namespace Mirevale.LevelObjects.Breaking;

/// <summary>A glass object made of several pieces welded together. Plays a sound when a piece breaks off.</summary>
public class Glass : Component
{
    public SceneObject[] piecesT;   // every piece needs a WeldJoint
    public float breakForce = 10;   // newtons
    public bool setJointsBreakForce = true;   // if off, the joints keep their own break force
    public AudioInfoSO? breakAudioInfo;
    public float soundPlayDelay = 0.25f;   // minimum seconds between sounds
    public GlassPiece[] glassPieces = [];

    protected override void OnCreated()
    {
        glassPieces = Array.ConvertAll(piecesT, static piece => new GlassPiece(piece, piece.Get<WeldJoint>()!, piece.Get<Collider>()!));
        if (setJointsBreakForce)
            foreach (GlassPiece piece in glassPieces)
                piece.joint.BreakForce = breakForce;
    }

    protected override void OnFixedStep()
    {
        foreach (ref GlassPiece piece in glassPieces.AsSpan())
        {
            if (piece.isBroken || piece.joint.Exists())
                continue;
            piece.isBroken = true;
            AudioManager.Instance.Play(breakAudioInfo, new() { Position = piece.piece.Position, IsSpatial = true, CooldownTime = soundPlayDelay });
        }
    }
}
