using Mirevale.Gameplay.Tricks;

namespace Mirevale.Hud.Tricks;

/// <param name="Combo">How many of these tricks the player has done in a row.</param>
/// <param name="Value">How long the trick lasted, in seconds, or 0 if that doesn't matter.</param>
public readonly record struct TrickPopupArgs(TrickType Type, int Combo = 0, float Value = 0);
