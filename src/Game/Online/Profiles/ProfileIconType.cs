namespace Mirevale.Online.Profiles;

public enum ProfileIconType
{
    Background = 0,
    Icon = 1,
}
