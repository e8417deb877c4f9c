namespace Mirevale.Stick.Built.Parts;

public enum EPartType
{
    None = 0,
    Shape = 1,
    Particle = 2,
}
