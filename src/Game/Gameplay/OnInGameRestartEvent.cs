using Mirevale.Gameplay.Stages;

namespace Mirevale.Gameplay;

/// <summary>The player is on his way back to his checkpoint. Between two stages there is no last one.</summary>
public record OnInGameRestartEvent(StageController initialStageController, StageController? lastStageController) : GameEvent;
