using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Hazards;

/// <summary>Strikes by itself, like those in levels.</summary>
public class MO_ElectricPole : MapObject;
