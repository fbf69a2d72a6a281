-- A unit of shallow water across all lanes: scale it along z to the length of the ford.
-- Its era must list sp_Ancient_Splash too.
return object {
    layer = GameLayers.PlayerTriggers,
    PlaceableSplashTrigger { collisionEventsComponent = "." },
    CollisionEventsComponent {},
    BoxCollider { size = { 5, 0.8, 1 }, isTrigger = true },
}
