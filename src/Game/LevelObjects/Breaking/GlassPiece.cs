namespace Mirevale.LevelObjects.Breaking;

public record struct GlassPiece(SceneObject piece, WeldJoint joint, Collider collider, bool isBroken = false);
