using Mirevale.Economy.Requirements;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay.PlayModes;

public class PlayModeInfo : DataAsset
{
    public PlayModeType Type;
    public PlayModeCardSize CardSize = PlayModeCardSize.Default;
    public Template CardTemplate;
    public Sprite IconImage;
    public Sprite ContentImage;
    public Color TitleBackgroundColor;
    public int Order;
    public bool Display;
    public Requirement? PlayRequirement;
    public bool DrawRequirementAsProgressbar;
    public SO_LevelGroup? LevelsGroup;
    public CampaignInfo? CampaignInfo;
    public bool EnableLabel;
    public string LabelTextKey = "";

    /// <summary>The text key of the card's description. Unused for campaigns, which define their own description.</summary>
    public string DescriptionKey = "";

    public Color LabelColor;
    public bool IsShiny;

    public string Id => $"PlayMode.{Type}.{Name}";

    public string LocalizationKey => Id;

    /// <summary>The card's localised description, or an empty string.</summary>
    public string Description => (CampaignInfo?.DescriptionLKey ?? DescriptionKey) is { Length: > 0 } key ? MFormat.Localize(key) : "";

    /// <summary>Checks whether the mode can be played. Modes without a requirement always can.</summary>
    public RequirementCheckResult CheckRequirement() => PlayRequirement?.Check() ?? new() { Success = true, Progress = 1 };

    [GeneratedTextKeys("")]
    static IEnumerable<string> Ids => Assets.All<PlayModeInfo>("Content/PlayModes").Select(static mode => mode.Id);
}
