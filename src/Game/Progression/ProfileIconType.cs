namespace Mirevale.Progression;

public enum ProfileIconType
{
    Background = 0,
    Icon = 1,
}
