namespace Mirevale.Gameplay.Worlds;

public partial class Parallax
{
    /// <summary>A row of things at the same distance. Lengths in metres.</summary>
    public class Layer : IValidatable
    {
        /// <summary>For whoever edits it.</summary>
        public string LayerName = "";
        public bool UseLayer = true;

        /// <summary>Drawn from at random.</summary>
        public List<Template> Templates = [];
        public float SpawnDistance;

        /// <summary>How far the row goes on beyond the view, on either side.</summary>
        public float Buffer;

        /// <summary>0 in all keeps the template's own; so do a scale and an order of 0.</summary>
        public Color Color;
        public Vector2 Scale;
        public int SortingOrder;

        public float SpawnDistanceRandom;

        /// <summary>In degrees.</summary>
        public float AngleRandom;

        /// <summary>A share of the scale.</summary>
        public float ScaleRandom;

        /// <summary>0 stays in the world, 1 moves with the camera, like what is endlessly far away.</summary>
        public Vector2 ParallaxFactor;

        public IEnumerable<string> Validate()
        {
            if (SpawnDistance <= SpawnDistanceRandom)
                yield return $"Layer '{LayerName}' has things in one place: its spawn distance is {SpawnDistance}.";
        }
    }
}
