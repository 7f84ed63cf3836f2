/*
 * Makes one call out of all the registrations that the parents' templates, pages and sounds need.
 * The sounds take the whole world instead of its resources, because they register an effect with
 * its sounds as well.
 */
using Saucepan.Content.Pages;
using Saucepan.Content.Promotion;
using Saucepan.Engine.Ticks;

namespace Saucepan.Content.Parents;

/// <summary>Everything that parents see and hear, under the names by which the framework asks for it.</summary>
internal static class ParentsPages
{
    public static void Register(World world)
    {
        GateTemplates.Register(world.Resources);
        CenterTemplates.Register(world.Resources);
        SettingsTemplates.Register(world.Resources);
        PrivacyTemplates.Register(world.Resources);
        AboutTemplates.Register(world.Resources);
        DiagnosticsTemplates.Register(world.Resources);
        NewsTemplate.Register(world.Resources);
        PromotionTemplates.Register(world.Resources);
        PosterTemplate.Register(world.Resources);
        ShippedPages.Register(world.Resources);
        ParentsSounds.Register(world);
    }
}
