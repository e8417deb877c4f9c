namespace Engine;

/// <summary>The names of layers and who meets whom.</summary>
public static class Layers
{
    public static int Number(string name) => 0;
}
