namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>A line for a figure to say, already in the player's language.</summary>
public record StickDialogueArgs(string Text, Sprite? Sprite, float Priority);
