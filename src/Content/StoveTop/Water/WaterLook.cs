using Orrin.Scene;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.StoveTop.Water;

/// <summary>Lets water glitter with its heat, and shows the stream in which it runs over the rim. It lies on the water's object.</summary>
internal sealed class WaterLook : ComponentBehaviour, IUpdated
{
    public const string Gush = "sink/gush";

    /// <summary>Where the stream ends.</summary>
    private static readonly float Landing = Sink.Basin.Y + Pots.Strainer.Hollow.FloorHeight;

    private float volume;
    private Vector3 potPlace;

    /// <summary>From 0 to 1. It dies away slowly, so that a quick tipping has its stream too.</summary>
    private float flow;

    public TemperatureComponent Temperature { get; init; } = null!;

    /// <summary>Its effects lie where the surface is while the pot stands upright.</summary>
    public SceneObject Boiling { get; init; } = null!;
    public MeshRenderer Stream { get; init; } = null!;
    public ParticleSystem Splash { get; init; } = null!;
    public ParticleSystem Steam { get; init; } = null!;

    public void OnUpdate()
    {
        var (water, look) = (Get<WaterComponent>()!, Get<MeshRenderer>()!);
        // The pot is refilled as it sets out for the stove, still tilted: that must not leave a trail.
        var place = Stream.Transform.Parent!.Position;
        var canPour = water.ShapeChangeAvailable && place == potPlace;
        potPlace = place;
        var lost = canPour ? volume - water.Volume.Value : 0;
        volume = water.Volume.Value;
        look.Enabled = volume > 0;
        look.Values.Set(ShaderValue.Curing, Temperature.Temperature.Value);
        Boiling.SetActive(!water.ShapeChangeAvailable);

        if (flow == 0 && lost > 0)
            EventSystem!.PlaySound(Gush);
        var dying = flow - (water.DipAngle.Value > 60 ? .04f : .15f);
        flow = canPour
            ? Shape.Share(
                lost > 0 ? MathF.Max(dying, MathF.Min(flow + .4f, .3f + 300 * lost)) : dying
            )
            : 0;
        Stream.Enabled = flow > 0;
        if (flow > 0)
            Pour(water.FlowPoint.Value);
    }

    protected override void OnDisable() => (flow, Stream.Enabled) = (0, false);

    private void Pour(Vector3 rim)
    {
        var size = MathF.Sqrt(flow);
        Stream.Values.Set(ShaderValue.Curing, 1);
        Stream.Transform.Position = rim + new Vector3(0, .004f, 0);
        Stream.Transform.LocalScale = new(
            .085f * size,
            MathF.Max(rim.Y - Landing, .01f),
            .12f * size
        );
        var landing = new EmitParams
        {
            Position = rim with { X = rim.X + .045f * size, Y = Landing + .02f },
        };
        Splash.Emit(landing, (int)(4 * flow));
        Steam.Emit(landing);
    }
}
