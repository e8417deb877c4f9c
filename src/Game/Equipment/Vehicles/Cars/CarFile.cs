using Newtonsoft.Json.Linq;

namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Defines a car, from which <see cref="CarTemplates"/> creates a template. The origin is on the ground below the middle of the car.</summary>
public class CarFile : DataAsset, ITransientAsset, IValidatable
{
    public Sprite? Picture,   // drawn in front of the rider
        Back;   // drawn behind the rider

    /// <summary>The drawing order of <see cref="Picture"/>. Negative for vehicles the rider straddles, so the near leg is in front.</summary>
    public int Order = 90;
    public float Mass;
    public Vector2 Center;   // of mass

    /// <summary>The outline. Its front slopes so that figures in the way are scooped up.</summary>
    public Vector2[] Hull = [];
    public List<WheelDefinition> Wheels = [];
    public float Spring = 4000,   // newtons per metre
        Damper = 80;   // newtons per m/s
    public float Travel = 0.05f;   // metres the wheels can move up and down

    /// <summary>Looping sounds of the wheels and, if there is one, the engine.</summary>
    public Sound? Rolling, Engine;
    public Vector2[] Exhausts = [];   // where smoke comes out

    /// <summary>When this is used up, the car explodes. At 0, nothing can harm it.</summary>
    public float Health;
    public Sprite? Wreck;   // replaces the picture after the explosion
    public bool StaysUpright;   // for the boss's jeep
    public RotorDefinition? Rotor;   // only for helicopters

    /// <summary>Values for the public fields of its <see cref="CarVehicle"/>.</summary>
    public JObject Values = [];

    IEnumerable<string> IValidatable.Validate() =>
        Wheels.Count > 0 && Hull.Min(static corner => corner.Y) <= Wheels.Min(static wheel => wheel.At.Y - wheel.Radius) ? ["Hull reaches the ground before its wheels."] : [];
}
