/*
 * Builds the title as a small 3D stage with a see-through button over it. Prepare makes the meshes
 * and sounds ahead; Build then places camera, light, wall, garden and worktop, and sets the guests
 * under one stage object. The stage's animator plays the Arrival clip, which finds the guests by
 * name and drops them in one after another. IntroSceneSystem receives that animator together with
 * the skip button, the camera and the title templates. When the intro is over, GoesAfterIntro
 * takes the button's image away and the food can be touched.
 */
using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Parents;
using Saucepan.Content.Touches;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Intro;
using Saucepan.Game.Flow.Loading.Sets;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Sound;
using Tav.Base.Language;

namespace Saucepan.Content.Scenes;

/// <summary>The title: a worktop by the window onto which the evening's food hops, and the way into the kitchen.</summary>
internal static class TitleScene
{
    public static readonly SceneDefinition Definition = new(SceneSets.Title, Build, Prepare);

    private static readonly Prop Wall = new("Wall", MakeWall) { CastsShadow = false };

    private static readonly Prop Land = new("Garden", () => Garden.Scenery(5.2f, hasTrees: false))
    {
        Surface = Surface.Distance,
        CastsShadow = false,
    };

    /// <summary>
    /// The slab is .05 thick and centred at -.025, so its top lies at height 0. The guests' places
    /// and the plants count on that.
    /// </summary>
    private static readonly Prop Worktop = new(
        "Worktop",
        () =>
            Part.Join(
                Part.Box(2.8f, .05f, .62f, .02f)
                    .Painted(new Paint(Palette.Worktop, .3f))
                    .At(0, -.025f, 0),
                // As deep as the worktop, or the hills would show through below that.
                Part.Box(2.8f, .4f, .54f, .01f)
                    .Painted(new Paint(Palette.Teal, .3f))
                    .At(0, -.26f, .01f),
                Greenery.Plant(.46f, Palette.LightCoral, 11).At(-.98f, 0, -.06f),
                Greenery.Plant(.4f, Palette.Yellow, 10, 4).At(1.02f, 0, -.06f)
            )
    );

    /// <summary>From the sides to the middle: they arrive in this order.</summary>
    private static readonly Guest[] Guests =
    [
        new("Lettuce", .26f, new(-.68f, 0, -.12f), 0),
        new("Bread", .34f, new(.63f, 0, -.12f), -16),
        new("Broccoli", .23f, new(-.5f, 0, -.05f), 20),
        new("Apple", .14f, new(.48f, 0, 0), 0),
        new("Pepper", .17f, new(-.65f, 0, .1f), 30),
        new("Cheese", .19f, new(.63f, 0, .11f), -35),
        new("Tomato", .16f, new(-.47f, 0, .14f), 0),
        new("Lemon", .12f, new(.46f, 0, .17f), 25),
        new("Mushroom", .11f, new(-.33f, 0, .08f), 0),
        new("Egg", .08f, new(.33f, 0, .1f), 60),
        new("Carrot", .25f, new(-.36f, 0, .25f), 12),
        new("Strawberry", .09f, new(.35f, 0, .24f), 15),
    ];

    /// <summary>
    /// Has to stay below Guests: static fields are initialised in the order they are written, and
    /// MakeArrival reads that array. Moved above it, this would meet null and the whole class would
    /// fail to initialise.
    /// </summary>
    private static readonly AnimatorController Arrival = MakeArrival();

    public static void Prepare()
    {
        foreach (var prop in (Prop[])[Wall, Land, Worktop])
            prop.Prepare();
        ParentsSounds.Prepare();
        // Reading Value is what makes the mesh. Lazy keeps the result and lets one thread at a
        // time create it, so Build finds it ready, and would make it itself if this had not run.
        Parallel.ForEach(Guests, guest => _ = guest.Mesh.Value);
    }

    private static void Build(Scene scene)
    {
        scene.Carry(SceneSets.Intro);
        var active = scene.Add("ActiveScene");
        active.Add(new ActiveSceneComponent { ActiveScene = scene.Path });
        active.Add(new EntityBehaviour());
        var camera = scene.Add("Camera");
        // From here to the point at height .33 the view drops .17 over 1.62, a tilt of about 6
        // degrees.
        camera.Transform.Position = new(0, .5f, 1.62f);
        camera.Transform.Rotation = Turn.LookCamera(
            new Vector3(0, .33f, 0) - camera.Transform.Position
        );
        camera.Add(new Camera { Background = Color.Hex("FFE3B8") });
        camera.Add<PointerRaycaster>();
        var sun = scene.Add("Sun");
        // The vector points from the scene towards the sun, and the minus turns it into the way
        // the light travels: from above, from the right and from the camera's side.
        sun.Transform.Rotation = Turn.Look(-new Vector3(.34f, .80f, .58f));
        sun.Add<Light>();

        // With no panels to press, Escape leaves the game.
        scene.Add("BackKey").Add<BackButtonSystem>();
        // The worktop is .62 deep and centred, so its back edge is at -.31; the wall at -.32
        // stands just behind it.
        Wall.Make(scene, new(0, 0, -.32f));
        Land.Make(scene, new(0, -.78f, -.32f));
        Worktop.Make(scene, Vector3.Zero);
        // The guests must be children of the object that carries the animator, as the clip names
        // them relative to it. The AudioBehaviour belongs here too, because the clip's events call
        // its PlayAudio.
        var stage = scene.Add("Stage");
        foreach (var guest in Guests)
            guest.Make(stage);
        var animator = stage.Add(new Animator { Controller = Arrival });
        stage.Add(new AudioBehaviour { AudioPrefix = "title/" });

        var skip = Controls.Element(
            scene.Add(Controls.Screen("Skip")),
            "SkipIntro",
            RectTransform.Filling()
        );
        // Clear, but still an image: it is what catches the finger for the button, and switching
        // it off lets touches through to the food.
        skip.Add(new Image { Color = Color.Clear });
        skip.Add(new GoesAfterIntro(animator));
        // Simplified Chinese gets its own logo; a language without an entry in the list falls to
        // the fallback template.
        scene
            .Add("Intro")
            .Add(
                new IntroSceneSystem
                {
                    SkipIntroButton = skip.Add(new Button()),
                    UnsavedNote = scene.Add(TitleScreen.MakeUnsavedNote()),
                    IntroCamera = camera.Get<Camera>()!,
                    IntroSetup = SceneSets.Intro,
                    OpenKitchenSetup = SceneSets.Kitchen,
                    IntroAnimators = [animator],
                    IntroUITemplates =
                    [
                        new(TavBaseLanguage.ChineseSimplified, TitleScreen.Make("logo-chinese")),
                    ],
                    fallbackUITemplate = TitleScreen.Make("logo"),
                }
            );
    }

    /// <summary>
    /// The hole in the wall and the frame take their measures from the same constants, so the frame
    /// fits whatever they are changed to. The opening runs from -.68 to .68 across and from .16 to
    /// 1.11 in height.
    /// </summary>
    private static Part MakeWall()
    {
        const float width = 1.36f;
        const float height = .95f;
        const float sill = .16f;
        return Part.Join(
            Walls.Plain(
                new(-1.6f, -.1f, 3.2f, 1.6f),
                new Paint(Palette.Wall, .05f),
                new Area(-width / 2, sill, width, height)
            ),
            // The window is open: its bars would run through the logo.
            Windows.Frame(width, height).At(0, sill, 0)
        );
    }

    /// <summary>One after another falls from above, squashes and stands.</summary>
    private static AnimatorController MakeArrival()
    {
        var entry = new Clip("Arrive", TitleScreen.EntrySeconds);
        var evenWhenCovered = new AudioOptionsProxy { AudioOptions = new(PlayDuringFade: true) };
        for (var i = 0; i < Guests.Length; i++)
        {
            // Guests start .07 s apart, so the twelfth falls at .77 s after the covered time and
            // its last key comes .6 s later, at 1.37. The clip's length is
            // TitleScreen.EntrySeconds, which has to leave room for that when guests are added or
            // the spacing grows.
            var at = TitleScreen.CoveredSeconds + i * .07f;
            // The fall from height 1 takes .28 s, and the sound is set to that moment. The
            // flattest key follows at .32, just after the touch, and a hop of .05 ends at .52.
            // Both tracks finish on neutral values, so the guest rests where Make put it.
            entry
                .Event(at + .28f, nameof(AudioBehaviour.PlayAudio), "land", thing: evenWhenCovered)
                .Move(
                    Guests[i].Name,
                    (0, 0, 1, 0),
                    (at, 0, 1, 0),
                    (at + .28f, 0, 0, 0),
                    (at + .4f, 0, .05f, 0),
                    (at + .52f, 0, 0, 0)
                )
                .Scale(
                    Guests[i].Name,
                    (at + .2f, .92f, 1.12f, .92f),
                    (at + .32f, 1.15f, .78f, 1.15f),
                    (at + .46f, .97f, 1.05f, .97f),
                    (at + .6f, 1, 1, 1)
                );
        }
        return TitleScreen.Controller("Title food", entry, new("Stand", 1));
    }

    /// <summary>The unseen button that skips the intro would keep fingers from the food.</summary>
    private sealed class GoesAfterIntro(Animator intro) : Behaviour, IUpdated
    {
        /// <summary>
        /// Asked anew at every update, so the image also returns if the animator leaves Idle again.
        /// </summary>
        public void OnUpdate() =>
            Get<Image>()!.Enabled = intro.State(IntroLayerInts.BaseLayer) != IntroStates.Idle;
    }

    /// <summary>Someone on the worktop.</summary>
    private sealed record Guest(string Name, float Size, Vector3 Place, float TurnedY)
    {
        /// <summary>
        /// The name serves twice, as the key into the food catalogue and as the object's name that
        /// the arrival clip looks for.
        /// </summary>
        public Lazy<Mesh> Mesh { get; } = new(() => FoodCatalog.Get(Name).MeshOfSize(Size));

        public void Make(SceneObject stage)
        {
            var food = new SceneObject(Name, stage);
            // Lifts the food by its lowest point so that it stands on the worktop: with a lowest
            // point of -.08 and a place at height 0, it sits at .08.
            food.Transform.LocalPosition = Place - new Vector3(0, Mesh.Value.Bounds.Min.Y, 0);
            food.Transform.LocalEulerAngles = new(0, TurnedY, 0);
            // The mesh hangs on a child of its own because two things change the shape: the
            // arrival clip moves and scales the guest, the touch answer squashes the child. On one
            // object they would overwrite each other.
            var look = new SceneObject("Look", food);
            look.Add(new MeshRenderer { SharedMesh = Mesh.Value });
            var box = Mesh.Value.Bounds;
            // Taken from the mesh's bounds, so the area to touch follows the food's size; as a
            // trigger it pushes nothing away.
            food.Add(
                new BoxCollider
                {
                    IsTrigger = true,
                    Center = box.Center,
                    Size = box.Size,
                }
            );
            food.Add(new TouchAnswer { Look = look.Transform, Squash = .3f });
        }
    }
}
