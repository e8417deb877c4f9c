using Mirevale.Menus.Campaign.View;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.Nodes;

/// <summary>Builds the signs on the campaign map. Each sign's origin is at ground level, but the sign scales around the centre of its image.</summary>
static class SignTemplates
{
    const string SpriteSheet = "Menus/campaign-signs#", Folder = "Prefabs/Campaign/";
    const int PostSortingOrder = -300;
    const float PixelsPerMetre = CampaignViewTemplate.WindowHeight / (2 * CampaignViewTemplate.CameraSize);   // only for signs; other sprites in the world have 100 pixels per metre
    const float LevelSignHeight = 64.5f, BossSignHeight = 83, RewardSignHeight = 62;   // pixels from the ground to the centre of the sign
    const float IconMargin = 11;   // pixels around a level's icon

    static readonly Vector2 LevelIconSize = new(96, 55), BossIconSize = new(148, 94);

    /// <summary>Grows from 0 to 1 with a slight overshoot.</summary>
    static readonly Curve AppearCurve = new([new(0, 0), new(0.6f, 1.12f), new(1, 1)]);

    static readonly Curve PulseCurve = new([new(0, 1, 0, 0), new(0.5f, 1.1f, 0, 0), new(1, 1, 0, 0)]);

    public static CampaignNodeView CreateNode(CampaignNodeInfo info, Vector2 position)
    {
        bool isBoss = info is CampaignNodeInfo_Level { ChildNodes.Count: 0 };
        string postName = isBoss ? "boss-post" : "post";
        CampaignNodeView view = info is CampaignNodeInfo_Level level
            ? new CampaignNodeView_Level { Info = level, UiTemplate = Assets.Get<Template>(Folder + (isBoss ? "BossSign" : "LevelSign"))! }
            : new CampaignNodeView_Reward { Info = (CampaignNodeInfo_Reward)info, UiTemplate = Assets.Get<Template>(Folder + "RewardSign")! };
        view.Common = new() { ActiveGroup = CreatePost(postName), PassiveGroup = CreatePost(isBoss ? postName : "post-grey"), ScaleCurve = AppearCurve };
        _ = new SceneObject(info.Id, position: position) { view, view.Common.ActiveGroup, view.Common.PassiveGroup };
        return view;
    }

    [Template(Folder + "LevelSign")]
    static SceneObject BuildLevelSign() => CreateLevelSign("level", LevelSignHeight, LevelIconSize);

    [Template(Folder + "BossSign")]
    static SceneObject BuildBossSign() => CreateLevelSign("boss", BossSignHeight, BossIconSize);

    [Template(Folder + "RewardSign")]
    static SceneObject BuildRewardSign()
    {
        var sign = new CampaignNodeUI_Reward
        {
            Border = CreateLayer("reward-now", RewardSignHeight),
            Icon = new() { KeepsAspect = true, CatchesPointer = false },
            AmountText = UiKit.Caption(),
            CompletedGroup = CreateLayer("reward-done", RewardSignHeight),
            ClaimButton = new("claim") { UiRect.At(Anchor.Center, new(96, 32), new(0, -74)), ((UiElement)UiKit.Tag("Campaign.Claim", Palette.Sun)).Object },
        };
        return CreateSign(sign, RewardSignHeight, CreateLayer("reward", RewardSignHeight, isClickable: true), sign.Border, CreateRewardIcon(sign), sign.CompletedGroup, sign.ClaimButton);
    }

    static SceneObject CreateLevelSign(string kind, float height, Vector2 iconSize)
    {
        MButton adButton = UiKit.Button("", Palette.Mint, "video");
        var sign = new CampaignNodeUI_Level
        {
            Glow = CreateLayer($"{kind}-glow", height).WithPulse(),
            LevelIcon = new() { CatchesPointer = false },
            Border = CreateLayer($"{kind}-now", height),
            CompletedGroup = CreateLayer($"{kind}-done", height),
            Lock = UiKit.Icon("lock", 32).Object,
            Key = new("key", active: false) { UiRect.At(Anchor.Center, iconSize + new Vector2(2 * IconMargin)), UiKit.KeyCap(InputAction.Shoot).Object },
            TimerText = UiKit.Caption().Centered(),
            UnlockForAdsButton = adButton,
            UnlockForAdsText = adButton.Text!,
        };
        sign.TimerText.Color = Palette.Cream;
        sign.Lock.Add(UiRect.At(Anchor.Center, new(32, 32)));
        sign.LockGroup = new("locked")
        {
            new SceneObject("time") { UiRect.At(Anchor.Center, iconSize), new Image { Color = Palette.Ink.Faded(0.7f), CatchesPointer = false }, sign.TimerText.Object },
            new SceneObject("ad button", scale: new(0.7f)) { UiRect.At(Anchor.Center, new(160, 64), new(0, -height - 24)), new Column(), adButton.Object },
        };
        return CreateSign(sign, height, sign.Glow, new("picture") { UiRect.At(Anchor.Center, iconSize), sign.LevelIcon }, CreateLayer(kind, height, isClickable: true), sign.Border, sign.CompletedGroup, sign.Lock, sign.LockGroup, sign.Key);
    }

    static SceneObject CreateSign(CampaignNodeUI sign, float height, params SceneObject[] layers)
    {
        sign.Root = UiRect.At(Anchor.Center, default, new(0, height));
        sign.ChooseAnimationCurve = PulseCurve;
        var root = new SceneObject("root") { sign.Root };
        foreach (SceneObject layer in layers)
            root.Add(layer);
        return new(sign.GetType().Name) { UiRect.At(Anchor.Center, default), sign, root };
    }

    /// <summary>Creates one layer of a sign, with the sprite's pivot at ground level.</summary>
    static SceneObject CreateLayer(string name, float height, bool isClickable = false)
    {
        Sprite sprite = Assets.Get<Sprite>(SpriteSheet + name)!;
        UiRect rect = UiRect.At(Anchor.Center, sprite.Size, new(0, -height));
        rect.Pivot = sprite.Pivot / sprite.Size;
        var image = new Image { Sprite = sprite, CatchesPointer = isClickable };
        var layer = new SceneObject(name) { rect, image };
        if (isClickable)
            layer.Add(new Highlight { Background = image });
        return layer;
    }

    static SceneObject WithPulse(this SceneObject glow)
    {
        glow.Add(new PulseAnimation());
        return glow;
    }

    static SceneObject CreatePost(string name) => new(name, scale: new(100 / PixelsPerMetre)) { new SpriteVisual { Sprite = Assets.Get<Sprite>(SpriteSheet + name), Order = PostSortingOrder } };

    /// <summary>Creates the reward's icon, with the amount below it.</summary>
    static SceneObject CreateRewardIcon(CampaignNodeUI_Reward sign)
    {
        sign.AmountText.Color = Palette.Cream;
        Image background = UiKit.PanelImage("tag");
        (background.Color, background.CatchesPointer) = (Palette.Ink, false);
        return new("prize")
        {
            UiRect.At(Anchor.Center, new(46)), new SceneObject("icon") { sign.Icon },
            new SceneObject("amount") { UiRect.At(Anchor.Bottom, new(56, 24), new(0, -20)), background, new Row { Align = Anchor.Center }, sign.AmountText.Object },
        };
    }
}
