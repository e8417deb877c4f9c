namespace Mirevale.Stick.Behaviour;

public enum EmotionType
{
    Fear = 0,
    Anger = 1,
}
