namespace Mirevale.Unused.Effects;

public static class ShaderUtils
{
    /// <summary>Puts several shares, each from 0 to 1, into one number, for vertices that have no more room. A float holds 24 bits exactly.</summary>
    public static class Packer
    {
        public static float ToFloat(float x, float y, float z, float w) => Pack(6, x, y, z, w);

        public static float ToFloat(Vector4 shares) => Pack(6, shares.X, shares.Y, shares.Z, shares.W);

        public static float ToFloat(float x, float y, float z) => Pack(8, x, y, z);

        public static float ToFloat(float x, float y) => Pack(12, x, y);

        static float Pack(int bits, params ReadOnlySpan<float> shares)
        {
            int packed = 0;
            for (int i = 0; i < shares.Length; i++)
                packed |= (int)(Math.Clamp(shares[i], 0, 1) * ((1 << bits) - 1)) << i * bits;
            return packed;
        }
    }
}
