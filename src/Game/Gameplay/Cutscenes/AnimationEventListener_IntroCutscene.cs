namespace Mirevale.Gameplay.Cutscenes;

public class AnimationEventListener_IntroCutscene : AnimationEventListener<IntroCutsceneAnimationEvent>;
