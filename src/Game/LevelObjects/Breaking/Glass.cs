using Korvo.Audio;

namespace Mirevale.LevelObjects.Breaking;

/// <summary>Pieces of glass that hold together until one is torn off.</summary>
public class Glass : Component
{
    /// <summary>Each has a joint to its neighbour.</summary>
    public SceneObject[] piecesT;

    /// <summary>In newtons, for all joints, unless they keep their own.</summary>
    public float breakForce = 10;
    public bool setJointsBreakForce = true;
    public AudioInfoSO? breakAudioInfo;

    /// <summary>In seconds: for so long no second piece is heard.</summary>
    public float soundPlayDelay = 0.25f;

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
