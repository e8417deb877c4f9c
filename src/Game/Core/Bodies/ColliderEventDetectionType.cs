namespace Mirevale.Core.Bodies;

public enum ColliderEventDetectionType
{
    collision = 0,
    trigger = 1,
}
