namespace Mirevale.Stick.Core.Limbs;

public readonly record struct StickmanPhysicsLimbInfo(float collisionDamageModificator, float defaultLimbMass);
