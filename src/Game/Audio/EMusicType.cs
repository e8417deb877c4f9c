namespace Mirevale.Audio;

public enum EMusicType
{
    None = 0,
    Menu = 1,
}
