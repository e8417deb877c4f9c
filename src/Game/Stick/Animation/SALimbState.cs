namespace Mirevale.Stick.Animation;

/// <summary>A limb's angle on the one that it hangs on, in degrees.</summary>
public readonly record struct SALimbState(string limbName, float rotation);
