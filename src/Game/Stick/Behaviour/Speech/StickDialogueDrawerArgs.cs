namespace Mirevale.Stick.Behaviour.Speech;

public record StickDialogueDrawerArgs(string Text, Sprite? Sprite, SceneObject FollowT, float Duration = 1);
