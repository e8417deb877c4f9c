namespace Bench;

/// <summary>The largest map that players may publish: 10 MiB of placed objects, read and written.</summary>
class Tags : IBench
{
    public string Budget => "reading 400 ms, writing 300 ms";

    public void Run()
    {
        var map = new TagCompound();
        map.SetTag("Objects", Objects(70_000));
        byte[] bytes = TagUtils.ToBytes(map, compress: false);
        Console.WriteLine($"{bytes.Length / 1024.0 / 1024:F1} MiB, {map.GetKeyCountIterative():N0} tags");

        Measure.Print("reading it", 10, () => TagUtils.FromBytes(bytes));
        Measure.Print("writing it", 10, () => TagUtils.ToBytes(map, compress: false));
    }

    public static TagList Objects(int objects)
    {
        var random = new Random(1);
        var list = new TagList();
        for (int i = 0; i < objects; i++)
        {
            var placed = new TagCompound();
            placed.SetUUID("UUID", UUID.NewDeterministic(random));
            placed.SetInt("TypeId", i % 100);
            placed.SetTag("Position", new TagVector2(i, i));
            placed.SetTag("Scale", new TagVector2(1, 1));
            placed.SetFloat("Rotation", i);
            placed.SetBool("IsFlipped", i % 2 == 0);
            placed.SetString("Name", $"Object {i}");
            placed.SetInt("Order", i);
            placed.SetString("Skin", "Props/Crate_0");
            list.Add(placed);
        }
        return list;
    }
}
