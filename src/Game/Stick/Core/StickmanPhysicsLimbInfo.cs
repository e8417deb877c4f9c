namespace Mirevale.Stick.Core;

public readonly record struct StickmanPhysicsLimbInfo(float collisionDamageModificator, float defaultLimbMass);
