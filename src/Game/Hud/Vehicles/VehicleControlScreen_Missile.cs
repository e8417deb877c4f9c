using Mirevale.Equipment.Vehicles.Mounts;

namespace Mirevale.Hud.Vehicles;

/// <summary>The controls for missiles. Players can't steer them, only get off.</summary>
public class VehicleControlScreen_Missile : VehicleControlScreen<MissileVehicle>;
