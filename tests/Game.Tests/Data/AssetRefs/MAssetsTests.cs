using Mirevale.Data.AssetRefs;
using Mirevale.Services.Accounts;

namespace Mirevale.Tests.Data.AssetRefs;

public class MAssetsTests
{
    [Fact]
    public void Missing_assets_are_replaced_with_defaults()
    {
        Loop.Begin();
        MAssets assets = MAssets.inst;
        using var log = new EngineLogRecorder();

        Assert.Equal(Color.Parse("#E8364F"), MAssets.GetColor("Blood"));
        Assert.Equal(Color.White, MAssets.GetColor("Ultraviolet"));
        Assert.Null(MAssets.GetButtonStyle("btn_plaid"));
        Assert.Same(assets.ErrorSprite, assets.GetSprite("ShopIcons", "Spoon"));
        Assert.Same(assets.ErrorSprite, assets.GetLevelIcon("Level99"));
        Assert.Empty(log.Errors);

        Assert.Same(assets.ErrorSprite, MAssets.GetSprite("UI/Spoon"));
        Assert.Equal(2, log.Errors.Count);
        Assert.All([-1, 0.5f, 7], t => Assert.Equal(1, assets.GetCurve("weapon.sneeze").Evaluate(t)));
    }

    [Fact]
    public void Sprites_are_found_by_folder_and_name_even_on_sheets()
    {
        Loop.Begin();
        using var log = new EngineLogRecorder();

        Assert.Same(Assets.Get<Sprite>("Sprites/TextIcons#Coins"), MAssets.GetSprite("TextIcons/Coins"));
        Assert.Same(Assets.Get<Sprite>("Sprites/LevelIcons/Level01"), MAssets.inst.GetLevelIcon("Level01"));
        Assert.Same(MAssets.inst.ErrorSprite, MAssets.GetSprite("Error"));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Broken_references_are_reported_when_the_file_is_loaded()
    {
        Loop.Begin();
        using var folder = new ContentFolder
        {
            ["Mail"] = """{ "type": "AuthProviderInfo", "ButtonTemplate": "Management/LoadingScreen", "LoginControllerTemplate": "Login/Mial" }""",
        };
        using var log = new EngineLogRecorder();

        Assert.Equal("Management/LoadingScreen", Assets.Get<AuthProviderInfo>("Mail")!.ButtonTemplate.Asset!.Path);
        Assert.Contains("There is no Template 'Login/Mial'", Assert.Single(log.Errors));
    }
}
