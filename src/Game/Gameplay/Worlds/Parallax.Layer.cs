namespace Mirevale.Gameplay.Worlds;

public partial class Parallax
{
    /// <summary>A row of scenery at one distance from the camera. Lengths are in metres.</summary>
    public class Layer : IValidatable
    {
        public string LayerName = "";   // for error messages
        public bool UseLayer = true;

        /// <summary>One of these is picked at random for each item.</summary>
        public List<Template> Templates = [];
        public float SpawnDistance;

        /// <summary>How far the row extends past both sides of the view.</summary>
        public float Buffer;

        /// <summary>The colour, scale and sorting order of the items. Zero keeps the template's value.</summary>
        public Color Color;
        public Vector2 Scale;
        public int SortingOrder;

        public float SpawnDistanceRandom;
        public float AngleRandom;   // degrees
        public float ScaleRandom;   // fraction of the scale

        /// <summary>How much the row moves with the camera, from 0 (fixed in the world) to 1 (fixed on screen, as if infinitely far away).</summary>
        public Vector2 ParallaxFactor;

        public IEnumerable<string> Validate()
        {
            if (SpawnDistance <= SpawnDistanceRandom)
                yield return $"SpawnDistance of layer '{LayerName}' is {SpawnDistance}, but must be greater than SpawnDistanceRandom.";
        }
    }
}
