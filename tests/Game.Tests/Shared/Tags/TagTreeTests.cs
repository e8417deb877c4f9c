namespace Mirevale.Tests.Shared.Tags;

public class TagTreeTests
{
    readonly TagCompound _tree = new();

    [Fact]
    public void Missing_values_have_defaults()
    {
        _tree.SetTag("byte", new TagByte(2));
        _tree.SetEnum("day", DayOfWeek.Friday);

        Assert.Equal((0, 7), (_tree.GetInt("none"), _tree.GetInt("none", 7)));
        Assert.Equal(("", "x"), (_tree.GetString("none", null), _tree.GetString("none", "x")));
        Assert.Equal((false, true), (_tree.GetBool("byte", true), _tree.GetBool("none", true)));
        Assert.Equal((DayOfWeek.Friday, DayOfWeek.Monday), (_tree.GetEnum("day", DayOfWeek.Monday), _tree.GetEnum("none", DayOfWeek.Monday)));
        Assert.Null(_tree.GetList("none"));
        Assert.Throws<InvalidCastException>(() => _tree.GetFloat("byte"));
    }

    [Fact]
    public void Numbers_can_be_read_as_another_type()
    {
        _tree.SetInt("whole", 10);
        _tree.SetFloat("with a point", 10);

        Assert.Equal((10, 10f), (_tree.GetInt("with a point"), _tree.GetFloat("whole")));
    }

    [Fact]
    public void Lists_only_hold_one_type()
    {
        var list = new TagList();

        Assert.Equal("Tag index is out of range!", Assert.ThrowsAny<Exception>(() => list.Set(0, new TagInt(1))).Message);
        list.Add(new TagInt(1));
        Assert.Equal("Item's TagType is different from the list!", Assert.ThrowsAny<Exception>(() => list.Add(new TagByte(1))).Message);
        Assert.Equal("Item's TagType is different from the list!", Assert.ThrowsAny<Exception>(() => list.Set(0, new TagByte(1))).Message);
        Assert.Equal((TagType.Int, 1), (list.ElementsType, list.Count));
        Assert.Null(list[-1]);
        Assert.Null(list[1]);
    }

    [Fact]
    public void Copies_do_not_change_with_the_original()
    {
        var item = new TagCompound();
        var items = new TagList();
        items.Add(item);
        _tree.SetInt("a", 1);
        _tree.SetTag("items", items);

        TagBase copy = _tree.Copy();
        item.SetInt("late", 2);

        Assert.Equal((5, 4), (_tree.GetKeyCountIterative(), copy.GetKeyCountIterative()));
    }

    [Fact]
    public void Printed_trees_are_indented()
    {
        var points = new TagList();
        points.Add(new TagVector2(1.5f, 2));
        _tree.SetTag("points", points);
        _tree.SetTag("empty", new TagCompound());
        for (int i = 0; i < 2000; i++)
            _tree.SetInt($"{i}", i);

        string[] lines = TagCompound.PrettyPrint(_tree).Split(Environment.NewLine);

        Assert.Equal(["Compound {", "  points:   List [", "vec2(1.5,2)", "  ]", "  empty:   Compound {", "  }", "  0: 0"], lines[..7]);
        Assert.Equal(["  996: 996", "}", ""], lines[^3..]);
    }
}
