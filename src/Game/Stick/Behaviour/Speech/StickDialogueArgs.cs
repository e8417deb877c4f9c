namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>Something that a figure says, in the player's language.</summary>
public record StickDialogueArgs(string Text, Sprite? Sprite, float Priority);
