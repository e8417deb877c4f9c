using Mirevale.Gameplay.Tricks;

namespace Mirevale.Hud.Tricks;

/// <param name="Combo">How many times the player has done this trick in the current flight, or 0 to leave it out.</param>
/// <param name="Value">How long the trick lasted, in seconds, or 0 to leave it out.</param>
public readonly record struct TrickPopupArgs(TrickType Type, int Combo = 0, float Value = 0);
