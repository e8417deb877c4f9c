namespace Mirevale.Core.Bodies;

public enum ColliderEventType
{
    reusable = 0,
    single = 1,
}
