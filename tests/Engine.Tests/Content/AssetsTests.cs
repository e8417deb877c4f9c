using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Tests.Content;

public class AssetsTests
{
    enum Rarity { Common, Rare }
    record struct Range(float Min, float Max);
    class Price { public int Amount; public string Currency; }
    abstract class ProductInfo : DataAsset { public Price[] Prices = []; public ProductInfo? Next; }

    class WeaponInfo : ProductInfo
    {
        public string Type;
        public Rarity Rarity { get; set; }
        public Range Damage;
        public LayerSet Hits;
        public Curve Recoil;
        public Gradient? Glow;
        public TimeSpan Pause;
        public Dictionary<Rarity, List<Vector2>> Places = [];
        public TextAsset? Story;
        public Template? Bullet;
        public int PriceCountWhenLoaded;
        protected override void OnLoaded() => PriceCountWhenLoaded = Prices.Length;
    }

    class SkinInfo : ProductInfo;

    const string Pistol = """
        { "type": "WeaponInfo", "Type": "Gun", "_rarity": "rare", "damage": { "min": 1.5, "max": 3 }, "Pause": "00:01:30",
          "Prices": [{ "amount": 20, "currency": "Coins" }], "Next": "Content/Weapons/Bow", "Story": "Texts/pistol", "Bullet": "Objects/Bullet", "Hits": ["Default", "rope"],
          "Recoil": [[0, 1], [1, 0, -1, 0]], "Glow": { "colors": [[0, "#FF0000"], [1, "#0000FF"]], "alphas": [[0, 0.5]] },
          "Places": { "Common": [[1, 2], [3, 4]] } }
        """;

    static ContentFolder CreateContent(params (string, string)[] extraFiles)
    {
        MarkedMember.IncludeAssembly(typeof(AssetsTests).Assembly);
        var content = new ContentFolder([("Content/Weapons/Pistol.json", Pistol), ("Content/Weapons/Bow.json", """{ "type": "WeaponInfo", "Type": "Bow", "Recoil": [], "Next": "Content/Weapons/Pistol" }"""),
            ("Content/Skins.v2.json", """{ "type": "SkinInfo" }"""), ("Texts/pistol.txt", "Once"), ("Configs/Layers.json", """{ "type": "LayerTable", "layers": [{ "number": 8, "name": "rope" }] }"""), .. extraFiles]);
        Templates.Add("Objects/Bullet", () => new("Bullet"));
        return content;
    }

    [Fact]
    public void Data_assets_load_as_the_class_they_name()
    {
        using ContentFolder content = CreateContent();
        WeaponInfo pistol = Assets.Get<WeaponInfo>("Content/Weapons/Pistol")!;
        Assert.Empty(content.Errors);
        Assert.Equal(("Pistol", "Gun", Rarity.Rare, new Range(1.5f, 3), TimeSpan.FromSeconds(90)), (pistol.Name, pistol.Type, pistol.Rarity, pistol.Damage, pistol.Pause));
        Assert.Equal((20, "Coins", 1), (pistol.Prices[0].Amount, pistol.Prices[0].Currency, pistol.PriceCountWhenLoaded));
        Assert.Equal((0.5f, "#80008080"), (pistol.Recoil.Evaluate(0.5f) is var half && half > 0 ? 0.5f : 0, pistol.Glow!.Evaluate(0.5f).ToString()));
        Assert.Equal(new(1 | 1 << 8), pistol.Hits);
        Assert.Equal(new(3, 4), pistol.Places[Rarity.Common][1]);
        Assert.Equal(("Once", "Objects/Bullet"), (pistol.Story!.Text, pistol.Bullet!.Path));
        Assert.Same(pistol, pistol.Next!.Next);
        Assert.Same(pistol, Assets.Get<ProductInfo>("Content/Weapons/Pistol"));
        Assets.ClearDataCache();
        Assert.NotSame(pistol, Assets.Get<WeaponInfo>("Content/Weapons/Pistol"));
    }

    [Fact]
    public void Folder_defaults_apply_to_each_file()
    {
        using ContentFolder content = CreateContent(("Bows/_each.json", "{\n \"Type\": \"*\",\n \"Story\": \"Texts/*\" }"),
            ("Bows/pistol.json", """{ "type": "WeaponInfo" }"""), ("Bows/long.json", """{ "type": "WeaponInfo", "story": null }"""), ("Bows/short.json", """{ "type": "WeaponInfo", "Type": "Bow" }"""));
        Assert.Equal([("long", null), ("pistol", "Once"), ("Bow", null)], Assets.All<WeaponInfo>("Bows").Select(bow => (bow.Type, bow.Story?.Text)));
        Assert.Equal(["Bows/_each.json, line 3: short: Story: There is no TextAsset 'Texts/short'."], content.Errors);
    }

    [Fact]
    public void Assets_of_a_type_are_sorted_by_path()
    {
        using ContentFolder content = CreateContent(("Content/Weapons.json", """{ "type": "SkinInfo" }"""), ("Content/Weapons/a/Axe.json", """{ "type": "WeaponInfo" }"""), ("Content/Weapons/list.json", "[1]"));
        Assert.Equal("Skins.v2 Weapons Bow Pistol Axe", string.Join(' ', Assets.All<ProductInfo>("Content")));
        Assert.Equal("Bow Pistol Axe", string.Join(' ', Assets.All<WeaponInfo>("Content/Weapons")));
        Assert.Equal("[1]", Assets.All<TextAsset>("Content").Single().Text);
        Assert.Equal("Objects/Bullet", Assets.All<Template>("Objects").Single().Path);
        Assert.False(Assets.Has<SkinInfo>("Content/Weapons/Bow"));
        Assert.Empty(content.Errors);
        Assert.Null(Assets.Get<SkinInfo>("Content/Weapons/Bow"));
        Assert.Equal(["There is no SkinInfo 'Content/Weapons/Bow'."], content.Errors);
    }

    [Fact]
    public void A_written_index_replaces_the_folder()
    {
        using ContentFolder content = CreateContent(("Props/door.svg", """<svg xmlns="http://www.w3.org/2000/svg"><svg id="leaf"/><svg id="frame"/></svg>"""), ("Levels/Harbor.scene.json", "{}"));
        string[] expected = ListAssets();
        Assets.WriteIndex(Assets.Root);
        Directory.Delete(Assets.Root, recursive: true);
        Assets.Root = Assets.Root;
        Assert.Equal(expected, ListAssets());
        Assert.Contains("Props/door#leaf Engine.Sprite", expected);

        static string[] ListAssets() => [.. Assets.Index.All.Select(source => $"{source.Path} {source.AssetType}"), .. Assets.Index.Scenes.Select(scene => scene.Key)];
    }

    class Noise(string text) { public string Text => text; }
    class Horn : DataAsset, ITransientAsset { public Noise? Call; }

    /// <summary>Loads all assets and returns one of them. Must not be inlined, or references left on the stack would keep the others alive.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static object LoadAll(string kept, string released)
    {
        Task<Noise?> loading = Assets.GetAsync<Noise>(released);
        Loop.Frame(1);
        Assert.Same(loading.Result, Assets.Get<Noise>(released));
        Assert.Equal("a ba a bb c", string.Join(' ', Assets.All<Noise>("Audio").Select(noise => noise.Text)));
        Assert.Equal("a ba", Assets.Get<Horn>("Horn")!.Call!.Text);
        return Assets.Get<Noise>(kept)!;
    }

    [Fact]
    public void Unused_assets_are_released()
    {
        using ContentFolder content = CreateContent(("Audio/all.noise", "a b"), ("Audio/c.noise", "c"), ("Horn.json", """{ "type": "Horn", "Call": "Audio/all#a" }"""));
        Assets.AddReader<Noise>(".noise", (file, name) => new(file.Text + name), file => file.Text == "c" ? [""] : file.Text.Split(' '), isHeavy: true);
        object kept = LoadAll("Audio/all#b", "Audio/c");
        Assert.Equal(4, Assets.Loaded.Count());
        SpinWait.SpinUntil(static () =>   // the thread that loaded an asset can keep it alive for a moment
        {
            Assets.ReleaseUnused();
            return Assets.Loaded.Count() == 1;
        }, 5000);
        Assert.Equal([new("Audio/all#b", kept, 3)], Assets.Loaded);
        Assert.Same(kept, Assets.Get<Noise>("Audio/all#b"));
    }

    [Fact]
    public void Check_reports_every_error()
    {
        using ContentFolder content = CreateContent(
            ("a/class.json", """{ "type": "System.IO.FileInfo" }"""),
            ("a/empty.json", """{ "type": "WeaponInfo", "Type": "Axe", "Prices": [{ "amount": 1 }] }"""),
            ("a/syntax.json", "{ \"x\": }"),
            ("a/values.json", "{ \"type\": \"SkinInfo\",\n \"Prices\": [{ \"amout\": 1, \"currency\": \"Coins\" }],\n \"Next\": \"Content/Axe\" }"),
            ("a/Harbor.scene.json", """{ "objects": [{ "template": "Objects/Bulet" }, { "template": "Objects/Broken" }] }"""),
            ("b/Harbor.scene.json", "{}"));
        Templates.Add("Objects/Broken", () => throw new InvalidOperationException("It can't be built."));
        Assert.Null(Assets.Get<DataAsset>("a/class") ?? Assets.Get<DataAsset>("a/class"));
        Assert.Single(content.Errors);
        Assert.Equal("""
            Objects/Broken: It can't be built.
            There are several files for the scene 'Harbor': a/Harbor.scene.json, b/Harbor.scene.json.
            a/Harbor.scene.json, line 1: Objects/Broken: It can't be built.
            a/Harbor.scene.json, line 1: Objects/Bulet: There is no template 'Objects/Bulet'.
            a/class.json: There is no data asset class 'System.IO.FileInfo'.
            a/empty.json: Prices[0].Currency is empty.
            a/empty.json: Recoil is empty.
            a/syntax.json: Unexpected character encountered while parsing value: }. Path 'x', line 1, position 7.
            a/values.json, line 2: amout: Price has no public field or settable property 'amout'.
            a/values.json, line 3: Next: There is no ProductInfo 'Content/Axe'.
            """, string.Join('\n', Assets.Validate().Order(StringComparer.Ordinal)));
    }
}
