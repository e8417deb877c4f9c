using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Maps;
using Mirevale.Maps.ObjectTypes.Figure;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Tests.Maps.ObjectTypes.Figure;

public class FigureObjectTests
{
    /// <summary>A girder for the player to land on, and a single flag far away.</summary>
    const string Ground = """{ "Type": 60 }, { "Type": 25, "Pos": "vec2(0,-0.25)", "Scale": "vec2(8,1)" }, { "Type": 4, "Pos": "vec2(60,0)" }, """;

    [Theory]
    [InlineData(7, true)]
    [InlineData(9, false)]
    public void Enemy_fires_within_its_attack_radius_and_only_counts_if_it_has_to_die(float distance, bool shouldFire)
    {
        using Play play = Play.Start();
        play.PlayMap(Ground + $$"""
            { "Type": 2, "Pos": "vec2({{distance}},0.86)", "Properties": [
                { "Property": "'Weapon'", "Value": 1 }, { "Property": "'AttackRadius'", "Value": 8.0 }, { "Property": "'Name'", "Value": "'<b>Rosa'" }, { "Property": "'IsKillToWin'", "Value": "0b" } ] }
            """);
        SEnemy enemy = Scenes.First<SEnemy>()!;
        int shots = 0;
        enemy.weapons.currentWeapon!.OnShoot += () => shots++;
        play.LeaveStage();
        play.WaitGame(4);
        Assert.Equal(shouldFire, shots > 0);
        Assert.Equal(RichText.Escape("<b>Rosa"), Scenes.First<MO_Stickman>()!.NameText.Text);
        enemy.controller.Die();
        play.Wait(1);
        Assert.Equal((GameState.Gameplay, 1), (GameSystem.inst.State, GameSystem.inst.Objectives.Count));
    }

    [Fact]
    public void Medkit_heals_an_injured_player_once()
    {
        using Play play = Play.Start();
        play.PlayMap(Ground + """{ "Type": 67, "Pos": "vec2(1,0)", "Properties": [{ "Property": "'Health'", "Value": 25.6 }] }""");
        play.LeaveStage();
        SController player = SPlayer.instance.controller;
        MO_Heal medkit = Scenes.First<MO_Heal>()!;
        var args = new InteractArgs { Actor = player };
        Assert.False(medkit.CanInteract(args));
        player.health = 50;
        Assert.Equal("Medkit: +26", medkit.GetInfo().InteractText);
        play.Wait(1);
        play.Hold(Key.E, 0.1);
        Assert.Equal(75.6f, player.health, 0.001f);
        Assert.DoesNotContain(medkit, Map.inst!.Objects);
        Assert.False(medkit.TryInteract(args).Success);
    }

    [Fact]
    public void Invalid_properties_do_no_harm()
    {
        using Play play = Play.Start();
        play.AllowError("exceeds the limit");
        play.PlayMap(Ground + $$"""
            { "Type": 33, "Pos": "vec2(5,0)", "Properties": [{ "Property": "'Length'", "Value": -7 }] },
            { "Type": 33, "Pos": "vec2(7,0)", "Properties": [{ "Property": "'Length'", "Value": 2000000000 }, { "Property": "'JumpForce'", "Value": -1.0 }] },
            { "Type": 29, "Pos": "vec2(9,0)", "Properties": [{ "Property": "'VehicleType'", "Value": 999 }] },
            { "Type": 61, "Pos": "vec2(12,0)", "Properties": [{ "Property": "'Shots'", "Value": -3 }, { "Property": "'Force'", "Value": 1000000000000000000000000000.0 }] },
            { "Type": 2, "Pos": "vec2(3,0.86)", "Properties": [
                { "Property": "'Weapon'", "Value": 999 }, { "Property": "'Skin'", "Value": 999 }, { "Property": "'Pose'", "Value": "'Nobody'" },
                { "Property": "'HealthMultiplier'", "Value": -1000000000000000000000000000.0 }, { "Property": "'AttackRadius'", "Value": -1.0 }, { "Property": "'Name'", "Value": "'{{new string('W', 5000)}}'" } ] }
            """);
        play.Wait(2);
        Assert.Equal(256, Scenes.First<MO_Stickman>()!.NameText.Text.Length);
        SPlayer.instance.controller.health -= 1;
        Scenes.First<SEnemy>()!.controller.health -= 1;
        play.Wait(1);
    }
}
