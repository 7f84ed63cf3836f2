using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dining.Characters;

/// <summary>
/// Keeps as many characters in the street as the device allows. Where that is only two, each is exchanged after its
/// visit, so that everybody comes in the end.
/// </summary>
public sealed class CharacterSpawningSystem : SystemBehaviour
{
    private const int FewCharacters = 2;
    private const int ManyCharacters = 4;

    private readonly List<SceneObject> selectedTemplates = [];
    private readonly List<SceneObject> spawnedCharacters = [];
    private int spawnIndex;
    private SceneObject? previousTemplate;
    private Group characters = null!;
    private int maxCharacters;

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>Below "Characters/".</summary>
    [Persistent]
    public List<string> characterTemplatePaths = [];

    /// <summary>Where replacements appear, by turns.</summary>
    [Persistent]
    public List<Transform> spawnPositions = [];

    /// <summary>Where the first ones appear.</summary>
    [Persistent]
    public Transform? defaultEntrance;

    [Persistent]
    public ParticleSystem? pimKnockParticles,
        tumboKnockParticles,
        luloKnockParticles,
        quessaKnockParticles;

    public void SpawnCharacter()
    {
        spawnIndex %= spawnPositions.Count;
        SpawnCharacter(spawnPositions[spawnIndex++].Position);
    }

    public void SpawnCharacter(Vector3 position)
    {
        var template = previousTemplate = DrawTemplate();
        var character = TemplateFactory.Instantiate(template, SceneObject);
        character.Transform.Position = position;
        character.Transform.Rotation = Quaternion.Identity;
        if (KnockParticlesOf(character.Get<CharacterComponent>()!.ID) is { } puff)
            character.Get<AnimationEvents>()!.ParticleEvents[0].ParticleSystems.Add(puff);
        spawnedCharacters.Add(character);
        selectedTemplates.Add(template);
    }

    public void DespawnCharacter(ViewComponent view)
    {
        var character = view.Transforms[0].SceneObject;
        spawnedCharacters.Remove(character);
        character.Destroy();
    }

    protected override void OnInitialize() =>
        characters = CreateGroup(
            typeof(ViewComponent),
            typeof(CharacterComponent),
            typeof(WalkerComponent)
        );

    protected override void OnEnable()
    {
        QualitySettingsSystem.Performance.DistinctUntilChanged().Subscribe(Fill).AddTo(Disposer);
        ForEach(characters, WatchReturns);
    }

    private void Fill(DevicePerformance tier)
    {
        maxCharacters = tier < DevicePerformance.High ? FewCharacters : ManyCharacters;
        while (spawnedCharacters.Count < maxCharacters)
            SpawnCharacter(defaultEntrance!.Position);
    }

    /// <summary>Nobody comes twice before all have come, nor twice in a row unless there is nobody else.</summary>
    private SceneObject DrawTemplate()
    {
        var all = characterTemplatePaths
            .Select(path => World.Resources.Load<SceneObject>($"Characters/{path}"))
            .OfType<SceneObject>()
            .Distinct()
            .ToList();
        if (all.TrueForAll(selectedTemplates.Contains))
            selectedTemplates.Clear();
        var unused = all.Except(selectedTemplates).ToList();
        if (unused.Count > 1)
            unused.Remove(previousTemplate!);
        return unused[World.Chance.Next(unused.Count)];
    }

    private ParticleSystem? KnockParticlesOf(CharacterID id) =>
        id switch
        {
            CharacterID.Pim => pimKnockParticles,
            CharacterID.Tumbo => tumboKnockParticles,
            CharacterID.Lulo => luloKnockParticles,
            CharacterID.Quessa => quessaKnockParticles,
            _ => null,
        };

    private void WatchReturns(IEntity entity) =>
        entity
            .Require<CharacterComponent>()
            .State.Pairwise()
            .Where(pair =>
                pair is (CharacterState.Leaving, CharacterState.Patrolling)
                && (spawnedCharacters.Count > maxCharacters || maxCharacters == FewCharacters)
            )
            .Subscribe(_ => Replace(entity))
            .AddTo(Disposer, entity.Require<ViewComponent>());

    private void Replace(IEntity entity)
    {
        var (walker, view) = (entity.Require<WalkerComponent>(), entity.Require<ViewComponent>());
        entity.RemoveComponent(walker);
        walker.Destroy();
        StreamSystem
            .CameraStream.Where(static rig => rig.RestsAt(CameraTargetTag.Table))
            .Take(1)
            .Subscribe(_ =>
            {
                DespawnCharacter(view);
                if (spawnedCharacters.Count < maxCharacters)
                    SpawnCharacter();
            })
            .AddTo(Disposer, view);
    }
}
