namespace Bench;

/// <summary>Reads and writes a map of 10 MB, the maximum size for publishing.</summary>
class TagsBenchmark : IBenchmark
{
    public string Budget => "400 ms to read, 300 ms to write";

    public void Run()
    {
        var map = new TagCompound();
        map.SetTag("Objects", CreateObjects(70_000));
        byte[] bytes = TagUtils.ToBytes(map, compress: false);
        Console.WriteLine($"{bytes.Length / 1024.0 / 1024:F1} MiB, {map.GetKeyCountIterative():N0} tags");

        Measurement.Print("reading the map", 10, () => TagUtils.FromBytes(bytes));
        Measurement.Print("writing the map", 10, () => TagUtils.ToBytes(map, compress: false));
    }

    public static TagList CreateObjects(int count)
    {
        var random = new Random(1);
        var list = new TagList();
        for (int i = 0; i < count; i++)
        {
            var mapObject = new TagCompound();
            mapObject.SetUUID("UUID", UUID.NewDeterministic(random));
            mapObject.SetInt("TypeId", i % 100);
            mapObject.SetTag("Position", new TagVector2(i, i));
            mapObject.SetTag("Scale", new TagVector2(1, 1));
            mapObject.SetFloat("Rotation", i);
            mapObject.SetBool("IsFlipped", i % 2 == 0);
            mapObject.SetString("Name", $"Object {i}");
            mapObject.SetInt("Order", i);
            mapObject.SetString("Skin", "Props/Crate_0");
            list.Add(mapObject);
        }
        return list;
    }
}
