namespace Mirevale.Tests.Gameplay;

public class LevelValidationTests
{
    [Fact]
    public void The_content_check_reports_unplayable_levels()
    {
        using var folder = new ContentFolder
        {
            ["Levels/Bad_Count"] = """{ "type": "LevelInfo", "levelType": "killer", "StickmanEnemiesCount": 3, "MapItemMoneyCount": 2 }""",
            ["Levels/Bad_Count.scene"] = """{ "objects": [{ "template": "Levels/Common" }, { "template": "Prefabs/Stages/Run" }, { "template": "Prefabs/Stick/Enemy" }] }""",
            ["Levels/Level0.scene"] = """{ "objects": [{ "template": "Levels/Common" }] }""",
            ["Levels/Bad_Minigame"] = """{ "type": "LevelInfo", "levelType": "Minigame" }""",
            ["Levels/Bad_Minigame.scene"] = """
                { "objects": [
                  { "template": "Levels/Common" }, { "template": "Prefabs/LevelObjects/EndlessRoad" },
                  { "template": "Prefabs/Stages/Jump" }, { "template": "Prefabs/Triggers/TriggerDamage", "at": [50, -9], "scale": [90, 4], "set": { "TriggerDamage.Forgives": true } }
                ] }
                """,
            ["Levels/Bad_Parts.scene"] = """
                { "objects": [
                  { "template": "Prefabs/Stages/Run", "set": { "RunStageController.jumpAngleChangeSensitivity": 0, "RunStageController.stageFlag": null } },
                  { "template": "Prefabs/Stages/Jump", "set": { "JumpStageController.jumpForceModifier": 0 } },
                  { "template": "Prefabs/Stages/Ladder", "set": { "LadderStageController.jumpForceModifier": 0, "LadderStageController.grabColliderRadius": 0 } },
                  { "id": "enemy", "template": "Prefabs/Stick/Enemy" },
                  { "template": "Prefabs/Stages/Ragdoll", "set": { "RagdollStageController.Rig": "#enemy" } },
                  { "template": "Prefabs/LevelObjects/GameFlag", "set": { "GameFlag.activateMask": [] } },
                  { "template": "Prefabs/LevelObjects/Zipline", "set": { "NewZipline.poles": [] } },
                  { "template": "Prefabs/LevelObjects/PostLine", "set": { "Zipline.Posts": [[0, 5]] } },
                  { "template": "Tutorial/System", "children": [
                    { "template": "Tutorial/Action_UIHint", "set": { "TutorialAction_UIHint.Tags": ["Jump", "StuntButton_1", "Nowhere"], "TutorialAction_UIHint.HintId": "nothing" } }
                  ] }
                ] }
                """,
        };
        string levelFolder = Assets.Root;
        Setup.UseContent();
        Assets.ExtraFolder = Path.Combine(levelFolder, "Levels");
        Loop.Begin();
        List<string> errors = Assets.Validate();
        Assets.Root = levelFolder;

        string[] expected =
        [
            "StickmanEnemiesCount is 3", "MapItemMoneyCount is 2", "The level has no stage", "The level has no places for props", "jumpAngleChangeSensitivity is 0", "stageFlag is empty", "JumpStageController.jumpForceModifier is 0",
            "LadderStageController.jumpForceModifier is 0", "grabColliderRadius is 0", "Rig must not be an enemy", "activateMask is empty",
            "Minigames need a time limit", "Minigames can't have enemies", "fall from the stage 'Jump'",
            "poles must contain", "Posts must contain",
            "the unknown tag", "tag 'Nowhere'", "'hint.nothing' has no text",
        ];
        Assert.All(expected, text => Assert.Single(errors, error => error.Contains(text)));
    }
}
