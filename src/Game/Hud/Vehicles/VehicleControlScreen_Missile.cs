using Mirevale.Equipment.Vehicles.Mounts;

namespace Mirevale.Hud.Vehicles;

/// <summary>Nobody steers a missile, but everybody can get off.</summary>
public class VehicleControlScreen_Missile : VehicleControlScreen<MissileVehicle>;
