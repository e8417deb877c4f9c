namespace Mirevale.Stick.Animation;

/// <summary>A limb's angle relative to its parent, in degrees.</summary>
public readonly record struct SALimbState(string limbName, float rotation);
