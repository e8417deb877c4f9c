using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

public class Migration_Settings_v1 : ImportMigration<SettingsData>
{
    protected override void Import(JObject old, JObject data, MigrationContext context)
    {
        data.Take(nameof(SettingsData.EnableBlood), JTokenType.Boolean, old, "enableBlood");
        data.Take(nameof(SettingsData.EnableVibration), JTokenType.Boolean, old, "enableVibration");
        data.Take(nameof(SettingsData.EnableStiffnessController), JTokenType.Boolean, old, "enableStiffnessController");
        data.Take(nameof(SettingsData.EnablePostProcess), JTokenType.Boolean, old, "enablePostProcess");
        data.Take(nameof(SettingsData.EnableCameraShake), JTokenType.Boolean, old, "enableCameraShake");
        data.Take(nameof(SettingsData.EnableMusic), JTokenType.Boolean, old, "enableMusic");
        if (old.IsNumber("volume"))
            data[nameof(SettingsData.Volume)] = Math.Clamp((float)old["volume"]! / 100, 0, 1);
    }
}
