using Mirevale.Data.Records;
using Mirevale.Stick.Skins;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

public class Migration_Player_v1 : ImportMigration<PlayerData>
{
    protected override void Import(JObject oldData, JObject data, MigrationContext context)
    {
        JToken? skin = oldData["EquipedSkin"];
        if (skin is JObject && skin[nameof(SkinData.Parts)] == null)
            skin = skin["_value"];
        if ((skin as JObject)?.TakeObjects(nameof(SkinData.Parts)) is { } parts)
            data[nameof(PlayerData.EquipedSkin)] = new JObject { [nameof(SkinData.Parts)] = new JArray(parts.Where(TryConvertPart)) };
        data.Take(nameof(PlayerData.SelectedCustomSkinId), JTokenType.String, oldData, "SelectedCustomSkinId");
    }

    static bool TryConvertPart(JObject part) =>
        (!part.IsNumber(nameof(SkinBodyPartData.BodyPart)) || part.ReplaceNumberWithName<BodyPartType>(nameof(SkinBodyPartData.BodyPart)))
        && (!part.IsNumber(nameof(SkinBodyPartData.Skin)) || part.ReplaceNumberWithName<SkinType>(nameof(SkinBodyPartData.Skin)));
}
