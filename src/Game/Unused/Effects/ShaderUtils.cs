namespace Mirevale.Unused.Effects;

public static class ShaderUtils
{
    /// <summary>Packs several values from 0 to 1 into a single number, for vertices that have no attributes left. A float can store 24 bits exactly.</summary>
    public static class Packer
    {
        public static float ToFloat(float x, float y, float z, float w) => Pack(6, x, y, z, w);

        public static float ToFloat(Vector4 values) => Pack(6, values.X, values.Y, values.Z, values.W);

        public static float ToFloat(float x, float y, float z) => Pack(8, x, y, z);

        public static float ToFloat(float x, float y) => Pack(12, x, y);

        static float Pack(int bits, params ReadOnlySpan<float> values)
        {
            int packed = 0;
            for (int i = 0; i < values.Length; i++)
                packed |= (int)(Math.Clamp(values[i], 0, 1) * ((1 << bits) - 1)) << i * bits;
            return packed;
        }
    }
}
