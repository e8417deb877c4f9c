namespace Mirevale.Workshop;

public enum WorkshopGroupType
{
    None = 0,
    Maps_My = 1,
    Maps_Featured = 2,
    Maps_Browse = 3,
    Maps_Downloaded = 4,
}
