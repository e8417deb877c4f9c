namespace Mirevale.Gameplay.Cutscenes;

public class AnimationEventListener_EndingCutscene : AnimationEventListener<EndingCutsceneAnimationEvent>;
