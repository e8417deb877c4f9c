using Mirevale.Gameplay.Stages;

namespace Mirevale.Gameplay;

/// <summary>Raised when the player returns to the checkpoint. The last stage is null if the player was between stages.</summary>
public record OnInGameRestartEvent(StageController initialStageController, StageController? lastStageController) : GameEvent;
