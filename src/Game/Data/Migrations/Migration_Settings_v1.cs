using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

public class Migration_Settings_v1 : ImportMigration<SettingsData>
{
    protected override void Import(JObject oldData, JObject data, MigrationContext context)
    {
        data.Take(nameof(SettingsData.EnableBlood), JTokenType.Boolean, oldData, "enableBlood");
        data.Take(nameof(SettingsData.EnableVibration), JTokenType.Boolean, oldData, "enableVibration");
        data.Take(nameof(SettingsData.EnableStiffnessController), JTokenType.Boolean, oldData, "enableStiffnessController");
        data.Take(nameof(SettingsData.EnablePostProcess), JTokenType.Boolean, oldData, "enablePostProcess");
        data.Take(nameof(SettingsData.EnableCameraShake), JTokenType.Boolean, oldData, "enableCameraShake");
        data.Take(nameof(SettingsData.EnableMusic), JTokenType.Boolean, oldData, "enableMusic");
        if (oldData.IsNumber("volume"))
            data[nameof(SettingsData.Volume)] = Math.Clamp((float)oldData["volume"]! / 100, 0, 1);
    }
}
