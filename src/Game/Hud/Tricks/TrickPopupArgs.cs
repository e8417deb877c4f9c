using Mirevale.Gameplay.Tricks;

namespace Mirevale.Hud.Tricks;

/// <param name="Combo">How many of its kind in a row.</param>
/// <param name="Value">In seconds.</param>
public readonly record struct TrickPopupArgs(TrickType Type, int Combo = 0, float Value = 0);
