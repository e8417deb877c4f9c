using Mirevale.Gameplay.Tricks;

namespace Mirevale.Hud.Tricks;

/// <param name="Combo">How many times in a row the player has done this trick.</param>
/// <param name="Value">How long the trick lasted, in seconds, or 0 to leave it out.</param>
public readonly record struct TrickPopupArgs(TrickType Type, int Combo = 0, float Value = 0);
