namespace Mirevale.DevTools.Weapons;

/// <summary>What a shot did to an enemy.</summary>
/// <param name="Taken">Before it counts which limb was hit, and without what the fall cost him.</param>
/// <param name="Push">How fast he moved away, in metres a second.</param>
readonly record struct ShotResult(float Taken, float Push);
