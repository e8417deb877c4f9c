using Mirevale.Equipment.Gadgets;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.Enemies;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Stages;
using Mirevale.LevelObjects.Interaction;
using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Behaviour.Speech;
using Mirevale.Stick.Damage;
using Mirevale.Stick.Skins;

namespace Mirevale.Gameplay.Roles;

/// <summary>Templates for the player, enemies and allies.</summary>
static class RoleTemplates
{
    [Template("Prefabs/Stick/Player")]
    static SceneObject BuildPlayer()
    {
        SceneObject figure = FigureTemplate.BuildFigure();
        figure.Name = "Player";
        var controller = figure.Get<SController>()!;
        var stages = new SStageHandler { controller = controller };
        var gadgets = new SpecialEquipmentHolder { controller = controller };
        var arms = new SWeaponIK { controller = controller };
        var carried = new CarriedWeapon { controller = controller };
        var weapons = new SWeaponController { controller = controller, weaponIK = arms, carriedWeapon = carried };
        var wind = new SpeedSound { Source = new() { Sound = Assets.Get<Sound>("Audio/Level#wind"), Group = "SFX" }, TopSpeed = 12 };
        var player = new SPlayer
        {
            controller = controller,
            stageHandler = stages,
            gadgets = gadgets,
            weapons = weapons,
            initSettings = new() { ownerType = StickmanOwnerType.Player, orientation = SOrientation.right, applyAnimationControllerPose = true },
            impactAudioInfo = Assets.Get<AudioInfoSO>("Audio/Stick/Impact")!,
            landAudioInfo = Assets.Get<AudioInfoSO>("Audio/Stick/Land")!,
        };
        foreach (Component part in new Component[] { stages, gadgets, arms, carried, weapons, player, new InteractableFinder { controller = controller }, new FlightWindSound { Controller = controller, WindSound = wind }, wind, wind.Source, new FlightArmAnimation() })
            figure.Add(part);
        return figure;
    }

    [Template("Prefabs/Stick/Enemy")]
    static SceneObject BuildEnemy()
    {
        SceneObject figure = FigureTemplate.BuildFigure();
        var weapons = new EnemyWeaponController { controller = figure.Get<SController>()! };
        figure.Add(new SEnemy { controller = ConfigureAi(figure, SkinType.Enemy_0), startSettings = AiSettings, weapons = weapons, newYearHat = Assets.Get<Sprite>("Stick/new-year-hat")! });
        figure.Add(weapons);
        StickAIBuilder.AddTo(figure, "Events");
        figure.Add(new CombatEventRelay());
        return figure;
    }

    [AtStart]
    static void RegisterKinds()
    {
        foreach (string kind in Assets.Paths<EnemyKind>("Stick/Enemies"))
            Templates.Add($"Prefabs/{kind}", () => BuildEnemy(Assets.Get<EnemyKind>(kind)!));
    }

    internal static SceneObject BuildEnemy(EnemyKind kind)
    {
        SceneObject figure = BuildEnemy();
        figure.Name = kind.Name;
        SEnemy enemy = figure.Get<SEnemy>()!;
        (enemy.currentPreset, enemy.itemsCache) = (kind.Outfit, kind.RandomOutfit);
        SController controller = enemy.controller;
        (controller.HealthMultiplier, controller.massModifier) = (kind.HealthMultiplier, kind.MassModifier);
        if (kind.Skin != null)
            controller.Skin.Value = kind.Skin;
        (enemy.weapons.currentSpawnTemplate.weaponName, enemy.weapons.attackRadius, enemy.weapons.aimingSpeed) = (kind.Weapon, kind.AttackRadius, kind.AimingSpeed);
        StickDialogueController speech = controller.stickStateController!.DialogueController!;
        speech.EventMappings = new() { Mappings = [.. kind.Says, .. speech.EventMappings.Mappings] };
        return figure;
    }

    [Template("Prefabs/Stick/Ally")]
    static SceneObject BuildAlly()
    {
        SceneObject figure = FigureTemplate.BuildFigure();
        SController controller = ConfigureAi(figure, SkinType.Friend_0);
        figure.Add(new SAlly { SController = controller, SControllerSettings = AiSettings, DamageBehaviourSettings = Assets.Get<SO_DamageBehaviourSettings>("Stick/AllyToughness")! });
        controller.life.healthbar.aboveSpriteRenderer.Color = Palette.Sky;
        StickAIBuilder.AddTo(figure, "Ally");
        figure.Add(new CombatEventRelay());
        return figure;
    }

    static PInitSettings AiSettings => new()
    {
        ownerType = StickmanOwnerType.AI,
        orientation = SOrientation.right,
        jointParamsState = JointsParamsState.default_joint,
        applyAnimationControllerPose = true,
    };

    /// <summary>Gives an AI-controlled figure its skin and makes its ragdoll keep its balance.</summary>
    static SController ConfigureAi(SceneObject figure, SkinType skin)
    {
        SController controller = figure.Get<SController>()!;
        controller.Skin.Value = Assets.Get<SkinInfo>($"Content/SkinInfos/{skin}")!;
        controller.physicsControllerSettings.useStabilization = true;
        return controller;
    }
}
